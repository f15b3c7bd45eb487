import { TestBed } from '@angular/core/testing';
import { DirectoriesDbSource } from '@app/data/db-sources/directories.db-source';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { DirectoryValueNamesService } from './directory-value-names.service';

it('adds the names of chosen entries to those that came with the parameter', async () => {
  const items = [{ type: 'item', code: 'belt', title: 'Torn belt' }];
  const findByCode = () => Promise.resolve({ items });
  TestBed.configureTestingModule({
    providers: [{ provide: DirectoriesDbSource, useValue: { findByCode } }],
  });
  const parameter = {
    ...{ code: 'faults', field_type: 'ftmultiselect_directory', directory_code: 'faults' },
    ...{ value: ['wire'], value_names: { wire: 'Broken wire' } },
  } as unknown as CustomParameter;
  const service = TestBed.inject(DirectoryValueNamesService);
  expect(await service.withValueNames([parameter], { faults: ['wire', 'belt'] })).toMatchObject([
    { value_names: { wire: 'Broken wire', belt: 'Torn belt' } },
  ]);
});
