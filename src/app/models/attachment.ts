/** A stored file of a ticket, client, equipment item or article. */
export interface AttachmentRecord {
  id: number;
  /** The number in paths. */
  sequential_id: number;
  attachment_file_name: string;
  attachment_content_type: string;
  /** Bytes. */
  attachment_file_size: number;
  description?: string | null;
  is_public?: boolean;
  created_at: string;
  owner_id?: number;
  owner_sequential_id?: number;
  owner_type?: string;
  check_list_item_name?: string | null;
  /** The file's own address. Only the answer about a single file has it. */
  url?: string;
}
