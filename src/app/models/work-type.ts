/** A kind of work that a ticket can be about, or a group of them. */
export interface WorkTypeNode {
  id: number;
  name: string;
  type: 'group' | 'type';
  isParent: boolean;
  /** The groups above it. Only search results have them. */
  path?: { name: string }[];
}
