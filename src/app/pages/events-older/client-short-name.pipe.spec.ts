import { TestBed } from '@angular/core/testing';
import { VisibilityService } from '@app/services/permissions/visibility.service';
import { TranslateService } from '@ngx-translate/core';
import { ClientShortNamePipe } from './client-short-name.pipe';

const company = { id: 1, name: 'Acme' };
const contact = { id: 2, name: 'Anna' };
const nobody = { id: -1, name: 'Nobody' };
const equipments = ['A', 'B', 'C', 'D'].map((name) => ({ name }));
const [ALL, NO_CLIENTS] = [['clients_active', 'equipments_active'], ['equipments_active']];

it.each([
  [{ company, contact, equipments }, true, ALL, 'Acme \\ Anna \\ (A, B, C...)'],
  [{ company: nobody, contact, equipments }, false, ALL, 'Anna'],
  [{ company: nobody, contact: nobody }, true, ALL, '[]'],
  [{ company, equipments: equipments.slice(0, 1) }, true, NO_CLIENTS, '(A)'],
  [{ company }, true, NO_CLIENTS, '[]'],
  [null, true, ALL, '[]'],
])('names the client of %j', (issue, withEquipment, blocks, text) => {
  TestBed.configureTestingModule({
    providers: [
      ClientShortNamePipe,
      { provide: VisibilityService, useValue: { isVisible: (block: string) => blocks.includes(block) } },
      { provide: TranslateService, useValue: { instant: () => '[]' } },
    ],
  });
  expect(TestBed.inject(ClientShortNamePipe).transform(issue, withEquipment)).toBe(text);
});
