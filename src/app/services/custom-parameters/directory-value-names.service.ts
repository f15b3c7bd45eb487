import { inject, Injectable } from '@angular/core';
import { isDirectoryFieldType } from '@app/core/shared/is-directory-field-type';
import { DirectoriesDbSource } from '@app/data/db-sources/directories.db-source';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';

/** Adds the names of chosen directory entries, as far as the phone's copy of the directory knows them. */
@Injectable({ providedIn: 'root' })
export class DirectoryValueNamesService {
  private readonly directoriesDbSource = inject(DirectoriesDbSource);

  /** @param values chosen values by the parameter's code. They replace those of the parameters. */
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
    // The copy may lack entries whose names came with the parameter.
    const value_names = { ...(parameter.value_names ?? {}), ...(Object.fromEntries(names) as object) };
    return { ...parameter, value_names };
  }
}
