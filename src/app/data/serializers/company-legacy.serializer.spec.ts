import type { LegacyCompany } from '@app/models/company';
import { CompanyLegacySerializer } from './company-legacy.serializer';

describe('CompanyLegacySerializer', () => {
  const company: LegacyCompany = { id: 1, sequential_id: 10, name: 'Acme' };
  const map = (fields: Partial<LegacyCompany> = {}) =>
    new CompanyLegacySerializer().mapFromLegacy({ ...company, ...fields });

  it('leaves out what the company lacks', () => {
    expect(map({ address: '' })).toEqual({
      id: 1,
      sequentialId: 10,
      name: 'Acme',
      active: true,
      parameters: [],
    });
  });

  it('renames what the company has', () => {
    expect(
      map({
        address: 'Main street 1',
        default_assignee: { id: 2, name: 'Anna', sequential_id: 20 },
        parameters: [{ field_type: 'ftstring', name: 'Code', code: 'c', value: 'x' }],
        can_show_card: true,
      }),
    ).toMatchObject({
      address: { stringValue: 'Main street 1', coordinates: null },
      defaultAssignee: { id: 2, name: 'Anna', sequentialId: 20 },
      parameters: [{ fieldType: 'ftstring', name: 'Code', code: 'c', value: 'x' }],
      canShowCard: true,
    });
  });
});
