/*
 * Provides the sections of the knowledge base with their articles, in Russian and English. The
 * sections form a tree although the list is flat: a nested section gives the place of its parent.
 * Article bodies are HTML strings, and one of them has a shared folding block pasted in while the
 * module loads. That body also keeps a {ticket} marker, which has to be replaced with a real
 * ticket before the link leads anywhere.
 */
import type { Text } from '../text';

interface SectionSeed {
  name: Text;
  description: Text;
  /** The place of the section above this one. */
  within?: number;
  /**
   * The file flag is optional and set on a single article, so undefined is the usual case and
   * means the same as no file.
   */
  articles: { name: Text; content: Text; hasFile?: boolean }[];
}

/**
 * Has to stand above SECTIONS, whose template strings read it as soon as the module loads. Index 0
 * goes into the Russian body and index 1 into the English one; swapping them would mix the
 * languages within one article.
 */
const SPOILER: Text = [
  `<div class="ckeditor-spoiler"><div class="ckeditor-spoiler-title"><div class="ckeditor-spoiler-toggle ckeditor-spoiler-show-icon"></div>Если не помогло</div><div class="ckeditor-spoiler-content" style="display: none"><p>Снимите питание на десять минут и повторите.</p></div></div>`,
  `<div class="ckeditor-spoiler"><div class="ckeditor-spoiler-title"><div class="ckeditor-spoiler-toggle ckeditor-spoiler-show-icon"></div>If that did not help</div><div class="ckeditor-spoiler-content" style="display: none"><p>Cut the power for ten minutes and try again.</p></div></div>`,
];

/**
 * The order matters, because 'Split air conditioners' has within: 0 and so belongs under 'Climate
 * and refrigeration'. Zero is a real place here, and a plain truth test would take that section
 * for a top-level one. In the template strings ${SPOILER[0]} is filled in at once, while {ticket}
 * has no dollar sign and stays as literal text. The links to the article on pressures are fixed
 * text as well: they spell its title in each language and end in 2, so look at them when renaming
 * or moving it.
 */
export const SECTIONS: readonly SectionSeed[] = [
  {
    name: ['Климат и холод', 'Climate and refrigeration'],
    description: ['Инструкции по холодильному оборудованию.', 'Guides for refrigeration equipment.'],
    articles: [
      {
        name: ['Витрина не холодит: с чего начать', 'The cabinet does not cool: where to start'],
        hasFile: true,
        content: [
          `<ol><li>Проверьте, закрыты ли двери.</li><li>Очистите конденсатор.</li><li>Измерьте давление.</li></ol>${SPOILER[0]}<p>Пример: <a href="/issues/{ticket}">заявка {ticket}</a>.</p>`,
          `<ol><li>Check that the doors are closed.</li><li>Clean the condenser.</li><li>Measure the pressure.</li></ol>${SPOILER[1]}<p>For example: <a href="/issues/{ticket}">ticket {ticket}</a>.</p>`,
        ],
      },
      {
        name: ['Давление хладагентов', 'Refrigerant pressures'],
        content: [
          '<table><tr><th>Хладагент</th><th>−10 °C</th><th>0 °C</th><th>10 °C</th><th>20 °C</th><th>30 °C</th><th>40 °C</th></tr><tr><td>R-32</td><td>4,8 бар</td><td>7,1 бар</td><td>10,1 бар</td><td>13,7 бар</td><td>18,3 бар</td><td>23,8 бар</td></tr><tr><td>R-134a</td><td>1,0 бар</td><td>1,9 бар</td><td>3,1 бар</td><td>4,7 бар</td><td>6,7 бар</td><td>9,2 бар</td></tr></table>',
          '<table><tr><th>Refrigerant</th><th>−10 °C</th><th>0 °C</th><th>10 °C</th><th>20 °C</th><th>30 °C</th><th>40 °C</th></tr><tr><td>R-32</td><td>4.8 bar</td><td>7.1 bar</td><td>10.1 bar</td><td>13.7 bar</td><td>18.3 bar</td><td>23.8 bar</td></tr><tr><td>R-134a</td><td>1.0 bar</td><td>1.9 bar</td><td>3.1 bar</td><td>4.7 bar</td><td>6.7 bar</td><td>9.2 bar</td></tr></table>',
        ],
      },
    ],
  },
  {
    name: ['Кассы и сеть', 'Tills and network'],
    description: ['Настройка и частые ошибки.', 'Set-up and common errors.'],
    articles: [
      {
        name: ['Сброс маршрутизатора', 'Resetting the router'],
        content: [
          '<p>Подключитесь кабелем и выполните:</p><pre><code class="language-bash">ssh admin@10.0.0.1\nreset --keep-network</code></pre><script>alert(1)</script>',
          '<p>Connect a cable and run:</p><pre><code class="language-bash">ssh admin@10.0.0.1\nreset --keep-network</code></pre><script>alert(1)</script>',
        ],
      },
    ],
  },
  {
    name: ['Правила компании', 'Company rules'],
    description: ['', ''],
    articles: [
      {
        name: ['Фотографии до и после', 'Photos before and after'],
        content: [
          '<p>Снимайте место работы до начала и после уборки. Фотографии прикладывайте к чек-листу.</p>',
          '<p>Take a photo of the place before you begin and after you have cleaned up. Attach both to the check list.</p>',
        ],
      },
    ],
  },
  {
    name: ['Сплит-системы', 'Split air conditioners'],
    description: ['Коды ошибок по моделям.', 'Error codes by model.'],
    within: 0,
    articles: [
      {
        name: ['Коды ошибок Aerona', 'Aerona error codes'],
        content: [
          '<p><b>E1</b> датчик воздуха, <b>E5</b> связь с наружным блоком, <b>F0</b> мало хладагента.</p><p>Проверьте <a href="/knowledge_base/articles/davlenie-khladagentov-2">давление</a>.</p>',
          '<p><b>E1</b> air sensor, <b>E5</b> line to the outdoor unit, <b>F0</b> low on refrigerant.</p><p>Check the <a href="/knowledge_base/articles/refrigerant-pressures-2">pressure</a>.</p>',
        ],
      },
    ],
  },
];
