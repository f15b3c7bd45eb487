import type { Call, Routes } from '../http/routes';
import { text } from '../http/values';
import type { Account } from '../state/account';
import type { Article, Section } from '../state/knowledge-base';
import { attachmentRoutes } from './attachments';

const childrenOf = (account: Account, id: number | null): Section[] =>
  account.sections.rows.filter(({ parentId }) => parentId === id);
const articlesOf = (account: Account, id: number): Article[] =>
  account.articles.rows.filter(({ sectionId }) => sectionId === id);

const articleItem = ({ number, name }: Article) => ({ sequential_id: number, name });

const tile = (account: Account, { id, number, name }: Section) => ({
  sequential_id: number,
  name,
  sections_count: childrenOf(account, id).length,
  articles_count: articlesOf(account, id).length,
  contact_can_show: number % 2 === 0,
});

interface FoundSection {
  sequential_id: number;
  name: string;
  child_sections: FoundSection[];
  articles: ReturnType<typeof articleItem>[];
}

/** A section stays when it fits or when something below it does. */
function found(account: Account, section: Section, search: string): FoundSection[] {
  const children = childrenOf(account, section.id).flatMap((child) => found(account, child, search));
  const articles = articlesOf(account, section.id).filter(({ name, content }) =>
    `${name} ${content}`.toLowerCase().includes(search),
  );
  const fits = section.name.toLowerCase().includes(search) || children.length || articles.length;
  return fits
    ? [
        {
          sequential_id: section.number,
          name: section.name,
          child_sections: children,
          articles: articles.map(articleItem),
        },
      ]
    : [];
}

const sectionOf = ({ account, params }: Call): Section => account.sections.get(params['section']);
const articleOf = ({ account, params }: Call): Article => account.articles.get(params['article']);

export const knowledgeBaseRoutes: Routes = {
  'GET knowledge_base/sections': ({ account }) =>
    childrenOf(account, null).map((section) => tile(account, section)),
  'GET knowledge_base/sections/:section': (call) => {
    const section = sectionOf(call);
    return {
      name: section.name,
      description: section.description,
      child_sections: childrenOf(call.account, section.id).map((child) => tile(call.account, child)),
      articles: articlesOf(call.account, section.id).map(articleItem),
      attachments_count: section.files.length,
    };
  },
  'GET knowledge_base/articles/:article': (call) => {
    const { name, content, files } = articleOf(call);
    return { name, content, attachments_count: files.length };
  },
  'GET knowledge_base/search': ({ account, query }) => {
    const search = text(query['query']).trim().toLowerCase();
    return childrenOf(account, null).flatMap((section) => found(account, section, search));
  },
  ...attachmentRoutes('knowledge_base/sections/:section', 'Section', sectionOf),
  ...attachmentRoutes('knowledge_base/articles/:article', 'Article', articleOf),
};
