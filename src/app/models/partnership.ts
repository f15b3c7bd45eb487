/** A partner to whom a ticket can be handed over. */
export interface Partnership {
  id: number;
  name: string;
  partnershipName?: string | null;
}

/** A file that can be sent along with the ticket. */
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
