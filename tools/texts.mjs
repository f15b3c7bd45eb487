/*
 * The app's texts. They are written in src/texts/, a file for each area, where the languages of a text stand
 * together:
 *   { "pages.login.title": { "ru": "Вход", "en": "Sign in", "es": …, "ro": …, "uk": …, "ru-retail"?: … } }
 * This builds the translation files that the app loads (src/assets/i18n/<language>.json) and fails when a
 * text lacks a language, does not compile, names other values than its Russian original, or is missing.
 */
import MessageFormat from '@messageformat/core';
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const LANGUAGES = ['ru', 'en', 'es', 'ro', 'uk'];
const DIALECTS = ['ru-BC_TRC', 'ru-inner_service', 'ru-retail'];
const USED_KEY =
  /['"`]((?:pages|modals|components|providers|pipes|defaults|button|validations|moment)\.[\w.-]+)['"`]/g;

const root = fileURLToPath(new URL('..', import.meta.url));
const problems = [];

function filesBelow(folder, endings) {
  return readdirSync(join(root, folder), { recursive: true })
    .filter((name) => endings.some((ending) => name.endsWith(ending)))
    .map((name) => join(folder, name));
}

function readTexts() {
  const texts = new Map();
  for (const file of filesBelow('src/texts', ['.json']).sort()) {
    for (const [key, translations] of Object.entries(JSON.parse(readFileSync(join(root, file), 'utf8')))) {
      if (texts.has(key)) problems.push(`${file}: ${key} stands in another file too`);
      texts.set(key, translations);
    }
  }
  return texts;
}

const valuesOf = (text) =>
  [...new Set([...text.matchAll(/\{\s*(\w+)\s*[,}]/g)].map(([, name]) => name))].sort().join(' ');

function checkText(key, translations) {
  for (const language of LANGUAGES) {
    if (typeof translations[language] !== 'string') problems.push(`${key}: no text in "${language}"`);
  }
  for (const [language, text] of Object.entries(translations)) {
    if (![...LANGUAGES, ...DIALECTS].includes(language))
      problems.push(`${key}: unknown language "${language}"`);
    // Patterns of the date library use brackets of their own and are never filled with values.
    if (key.startsWith('moment.')) continue;
    try {
      new MessageFormat(language.slice(0, 2)).compile(text);
    } catch (error) {
      problems.push(`${key} (${language}): ${error.message}`);
    }
    if (valuesOf(text) !== valuesOf(translations.ru ?? '')) {
      problems.push(`${key} (${language}): names other values than the Russian text`);
    }
  }
}

function checkUsedKeys(texts) {
  const keys = [...texts.keys()];
  const isKnown = (key) => texts.has(key) || keys.some((known) => known.startsWith(key.replace(/\.?$/, '.')));
  for (const file of filesBelow('src', ['.ts', '.html']).filter((name) => !/\.(spec|fake)\.ts$/.test(name))) {
    for (const [, key] of readFileSync(join(root, file), 'utf8').matchAll(USED_KEY)) {
      if (!isKnown(key)) problems.push(`${file}: no text for ${key}`);
    }
  }
}

function nest(entries) {
  const tree = {};
  for (const [key, text] of entries) {
    const path = key.split('.');
    const last = path.pop();
    const branch = path.reduce((node, name) => (node[name] ??= {}), tree);
    if (typeof branch !== 'object' || typeof branch[last] === 'object') {
      problems.push(`${key}: is a text and a group of texts at once`);
    } else {
      branch[last] = text;
    }
  }
  return tree;
}

const texts = readTexts();
for (const [key, translations] of texts) checkText(key, translations);
if (process.argv.includes('--check')) checkUsedKeys(texts);

const target = join(root, 'src/assets/i18n');
mkdirSync(target, { recursive: true });
for (const language of [...LANGUAGES, ...DIALECTS]) {
  const entries = [...texts].filter(([, t]) => language in t).map(([key, t]) => [key, t[language]]);
  writeFileSync(join(target, `${language}.json`), JSON.stringify(nest(entries), null, 1) + '\n');
}

if (problems.length) {
  console.error(problems.join('\n'));
  process.exit(1);
}
console.log(`${texts.size} texts in ${LANGUAGES.length} languages`);
