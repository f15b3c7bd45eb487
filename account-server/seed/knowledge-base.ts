/*
 * Seeds the sections of the knowledge base and the articles in each, some with a picture attached.
 */
import type { Account } from '../state/account';
import { photo } from './photo';
import { LANDMARKS } from './landmarks';
import { SECTIONS } from './catalogue/knowledge-base';
import type { Say } from './text';

export function seedKnowledgeBase(account: Account, say: Say): void {
  for (const { name, description, articles, within } of SECTIONS) {
    // An index into the sections added so far, so a parent has to come before its children in
    // SECTIONS.
    const parent = within === undefined ? null : account.sections.rows[within].id;
    const section = account.sections.add({
      name: say(name),
      description: `<p>${say(description)}</p>`,
      parentId: parent,
      files: [],
    });
    for (const article of articles) {
      // The placeholder in the text becomes the number of the check list landmark, 1261.
      account.articles.add({
        name: say(article.name),
        content: say(article.content).replaceAll('{ticket}', String(LANDMARKS.checkList)),
        sectionId: section.id,
        files: article.hasFile ? [diagram(account, say)] : [],
      });
    }
  }
}

const diagram = (account: Account, say: Say) =>
  account.files.add({
    fileName: say(['Схема.png', 'Diagram.png']),
    contentType: 'image/png',
    bytes: photo(2),
    description: '',
    isPublic: false,
    createdAt: account.time(),
  });
