/** Pages of the account's website that the app has under the same path. */
export const MOBILE_PAGES: readonly string[] = [
  '^/issues/\\d+$',
  '^/companies/\\d+$',
  '^/contacts/\\d+$',
  '^/knowledge_base/articles/.*-\\d+$',
  '^/knowledge_base/sections$',
  '^/knowledge_base/sections/.*-\\d+$',
  '^/equipments/\\d+$',
  '^/maintenance_entities/\\d+$',
  '^/agreements/\\d+$',
  '^/warehouses/\\d+$',
  '^/material_assets/documents/\\d+$',
];
