/** A group of templates, or a template. */
export interface CheckListTemplateNode {
  id: number;
  name: string;
  /** "group", or any other kind for a template. */
  type: string;
  isParent: boolean;
  /** What stands above it. */
  path?: { name: string }[] | null;
}
