/** An entry of a directory from which agents choose values. */
export interface DirectoryItem {
  type: 'item' | 'group';
  code?: string;
  value: number | string;
  title: string;
  is_parent?: boolean;
  fullpath?: string[];
}
