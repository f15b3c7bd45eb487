/** A company that can take a ticket over. */
export interface Partnership {
  id: number;
  name: string;
  partnershipName?: string | null;
}

/** A file of the ticket that can go along. */
export interface PartnershipFile {
  id: number;
  fileName: string;
  contentType: string;
  /** Bytes. */
  size: number;
  thumbnailUrl?: string | null;
  previewUrl?: string | null;
}

export interface NewPartnership {
  partnerships: Partnership[];
  attachments: PartnershipFile[];
}

export interface PartnershipFields {
  title: string;
  /** HTML. */
  description: string;
  client_info_available_for_partner: boolean;
  attachment_ids: readonly number[];
}
