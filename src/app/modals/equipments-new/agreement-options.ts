/** The contracts that can be chosen for equipment. Without a company these are all contracts. */
export const agreementOptions = (companyNumber?: number) => ({
  includeBlank: false,
  collectionUrl: 'collections/agreements',
  additionalOptions: {
    agreement_role_action: 'create_equipment',
    ...(companyNumber && { company_ids: [companyNumber] }),
    no_cache: true,
    search_by_selected: true,
  },
});
