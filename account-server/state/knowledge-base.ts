import type { StoredFile } from './issues';
import type { Row } from './table';

export interface Section extends Row {
  name: string;
  description: string;
  parentId: number | null;
  files: StoredFile[];
}

export interface Article extends Row {
  name: string;
  content: string;
  sectionId: number;
  files: StoredFile[];
}
