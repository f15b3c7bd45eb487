import type { Account } from '../state/account';
import type { ParameterDefinition } from '../state/parameters';

const EMPTY: Record<string, unknown> = { ftcheckbox: null, ftmultiselect: [], ftmultiselect_directory: [] };

/** A custom field with its value, as tickets and forms carry it. */
export function customParameter(account: Account, definition: ParameterDefinition, value: unknown) {
  return {
    code: definition.code,
    name: definition.name,
    field_type: definition.fieldType,
    field_type_values: definition.options,
    required: definition.required,
    editable: definition.editable,
    value: value ?? (definition.fieldType in EMPTY ? EMPTY[definition.fieldType] : ''),
    ...directoryPart(account, definition, value),
  };
}

function directoryPart(account: Account, { directoryCode }: ParameterDefinition, value: unknown) {
  const directory = account.directories.find(({ code }) => code === directoryCode);
  if (!directory) return {};

  const chosen = directory.entries.filter(({ code }) => code && [value].flat().includes(code));
  return {
    directory_code: directory.code,
    directory_name: directory.name,
    value_names: Object.fromEntries(chosen.map(({ code, title }) => [code, title])),
  };
}

/** A custom field as the account's settings describe it. */
export function parameterSetting(definition: ParameterDefinition, index: number) {
  return {
    code: definition.code,
    name: definition.name,
    type: definition.fieldType,
    fieldType: definition.fieldType,
    fieldTypeValues: definition.options,
    required: definition.required,
    sequentialId: index + 1,
    employeeVisibility: definition.visibility,
    issueTypeIds: definition.typeIds,
  };
}

/** What a list can be filtered by; only choices bring their options. */
export const parameterFilters = (definitions: ParameterDefinition[]) => ({
  customParametersFilters: definitions.map(({ code, name, fieldType, options }) => ({
    code,
    name,
    fieldType,
    ...(options.length && { collection: options.map((option) => ({ value: option, name: option })) }),
  })),
});
