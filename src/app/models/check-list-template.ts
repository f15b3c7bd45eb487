/** A group of templates, or a template. */
export interface CheckListTemplateNode {
  id: number;
  name: string;
  /** "group", or any other kind for a template. */
  type: string;
  isParent: boolean;
  /** The groups above it, from the top level down. */
  path?: { name: string }[] | null;
}
