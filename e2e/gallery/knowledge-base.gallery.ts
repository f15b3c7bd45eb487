import { picture, type Scene } from './picture';
import { openInApp } from '../support/open-in-app';

const show = async ({ page, signIn }: Scene, path: string, shown: string) => {
  await signIn();
  await openInApp(page, path);
  await page.locator(shown).first().waitFor();
};

picture('knowledge-base', (scene) => show(scene, '/knowledge_base', 'section-block'));
picture('knowledge-base-section', (scene) => show(scene, '/knowledge_base/sections/1', 'article-block'));
picture('knowledge-base-article', (scene) => show(scene, '/knowledge_base/articles/1', 'article .rich-text'));
picture('knowledge-base-search', (scene) =>
  show(
    scene,
    `/knowledge_base/search/${scene.language === 'ru' ? 'хладагент' : 'refrigerant'}`,
    'search-item',
  ),
);
picture('knowledge-base-offline', async (scene) => {
  await scene.signIn();
  await scene.network.off();
  await openInApp(scene.page, '/knowledge_base');
  await scene.page.locator('knowledge-base app-load-failed').waitFor();
});
