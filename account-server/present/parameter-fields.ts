import type { ParameterDefinition } from '../state/parameters';

/** Custom fields of clients, contracts and people, which are only read. */
export const readOnlyParameters = (definitions: ParameterDefinition[], values: Record<string, unknown>) =>
  definitions.map(({ code, name, fieldType }) => ({
    code,
    name,
    fieldType,
    field_type: fieldType,
    value: values[code] ?? null,
  }));

/** What a list can be filtered by; only choices bring their options. */
export const parameterFilters = (definitions: ParameterDefinition[]) => ({
  customParametersFilters: definitions.map(({ code, name, fieldType, options }) => ({
    code,
    name,
    fieldType,
    ...(options.length && { collection: options.map((option) => ({ value: option, name: option })) }),
  })),
});
