import highlighter from 'highlight.js/lib/core';
import bash from 'highlight.js/lib/languages/bash';
import coffeescript from 'highlight.js/lib/languages/coffeescript';
import cpp from 'highlight.js/lib/languages/cpp';
import csharp from 'highlight.js/lib/languages/csharp';
import css from 'highlight.js/lib/languages/css';
import java from 'highlight.js/lib/languages/java';
import javascript from 'highlight.js/lib/languages/javascript';
import json from 'highlight.js/lib/languages/json';
import objectivec from 'highlight.js/lib/languages/objectivec';
import perl from 'highlight.js/lib/languages/perl';
import php from 'highlight.js/lib/languages/php';
import python from 'highlight.js/lib/languages/python';
import ruby from 'highlight.js/lib/languages/ruby';
import sql from 'highlight.js/lib/languages/sql';
import vbscript from 'highlight.js/lib/languages/vbscript';
import xml from 'highlight.js/lib/languages/xml';

/** The languages that the server's editor offers. */
const LANGUAGES = {
  bash,
  coffeescript,
  cpp,
  csharp,
  css,
  java,
  javascript,
  objectivec,
  perl,
  php,
  python,
  ruby,
  sql,
  vbscript,
  xml,
  json,
};

for (const [name, language] of Object.entries(LANGUAGES)) highlighter.registerLanguage(name, language);

/** The language comes from a class of the element or its parent. Without one it is guessed. */
export function highlightCode(element: HTMLElement): void {
  // The highlighter keeps only the text, so line breaks must be characters.
  for (const lineEnd of element.querySelectorAll('br')) lineEnd.replaceWith('\n');
  highlighter.highlightElement(element);
}
