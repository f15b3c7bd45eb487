/** What the picker of contracts offers for equipment. Without a company it offers those of all. */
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
