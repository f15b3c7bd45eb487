/** A kind of work that a ticket can be about, or a group of them. */
export interface WorkTypeNode {
  id: number;
  name: string;
  type: 'group' | 'type';
  isParent: boolean;
  /** The groups above, only in search results. */
  path?: { name: string }[];
}
