import { inject, Injectable } from '@angular/core';
import { isDirectoryFieldType } from '@app/core/shared/is-directory-field-type';
import { DirectoriesDbSource } from '@app/data/db-sources/directories.db-source';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';

/** Gives chosen directory entries the names that they have in the agent's copy of the directory. */
@Injectable({ providedIn: 'root' })
export class DirectoryValueNamesService {
  private readonly directoriesDbSource = inject(DirectoriesDbSource);

  /** @param values by code, looked at in place of a parameter's own value. */
  withValueNames(
    parameters: readonly CustomParameter[],
    values?: Readonly<Record<string, unknown>>,
  ): Promise<CustomParameter[]> {
    return Promise.all(
      parameters.map((parameter) => this.named(parameter, values?.[parameter.code] ?? parameter.value)),
    );
  }

  private async named(parameter: CustomParameter, value: unknown): Promise<CustomParameter> {
    const { field_type, directory_code } = parameter;
    const codes = [value].flat().filter(Boolean);
    if (!isDirectoryFieldType(field_type) || !directory_code || !codes.length) return parameter;

    const directory = await this.directoriesDbSource.findByCode(directory_code);
    const names = (directory?.items ?? [])
      .filter(({ type, code }) => type === 'item' && codes.includes(code))
      .map(({ code, title }) => [code, title]);
    return names.length ? { ...parameter, value_names: Object.fromEntries(names) as unknown } : parameter;
  }
}
