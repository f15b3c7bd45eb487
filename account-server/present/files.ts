import type { Account } from '../state/account';
import type { StoredFile } from '../state/issues';
import type { Row } from '../state/table';

const isPicture = ({ contentType }: StoredFile): boolean => contentType.startsWith('image/');

/** Files are open to whoever has their address, as downloads carry no headers. */
export function fileAddress(account: Account, file: StoredFile): string {
  return `/files/${account.name}/${file.id}/${encodeURIComponent(file.fileName)}`;
}

export function historyFile(account: Account, origin: string, file: StoredFile) {
  return {
    id: file.id,
    fileName: file.fileName,
    contentType: file.contentType,
    size: file.bytes.length,
    thumbnailUrl: isPicture(file) ? origin + fileAddress(account, file) : null,
    checkListItemName: file.checkListItemName ?? null,
  };
}

export function attachment(ownerType: string, owner: Row, file: StoredFile) {
  return {
    id: file.id,
    sequential_id: file.number,
    owner_id: owner.id,
    owner_sequential_id: owner.number,
    owner_type: ownerType,
    attachment_file_name: file.fileName,
    attachment_content_type: file.contentType,
    attachment_file_size: file.bytes.length,
    description: file.description,
    is_public: file.isPublic,
    created_at: file.createdAt,
    check_list_item_name: file.checkListItemName ?? null,
  };
}
