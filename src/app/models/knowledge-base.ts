export interface KnowledgeBaseSectionTile {
  /** The number in paths. */
  sequential_id: number;
  name: string;
  sections_count: number;
  articles_count: number;
  contact_can_show: boolean;
}

export interface KnowledgeBaseArticleItem {
  sequential_id: number;
  name: string;
}

export interface KnowledgeBaseSection {
  name: string;
  /** HTML. */
  description?: string | null;
  child_sections: KnowledgeBaseSectionTile[] | null;
  articles: KnowledgeBaseArticleItem[] | null;
  attachments_count: number;
}

export interface KnowledgeBaseArticle {
  name: string;
  /** HTML. */
  content: string;
  attachments_count: number;
}

/** A section that holds what a search found. */
export interface KnowledgeBaseSearchNode {
  sequential_id: number;
  name: string;
  child_sections: KnowledgeBaseSearchNode[];
  articles: KnowledgeBaseArticleItem[];
}
