import type { MaterialAssetsDocument } from '../../src/app/models/material-assets-document';
import { Colleague } from '../support/colleague';
import { picture, type Scene } from './picture';
import { openInApp } from '../support/open-in-app';

const LIST = 'material_assets/documents';

async function openList({ page, signIn }: Scene): Promise<void> {
  await signIn();
  await openInApp(page, `/${LIST}`);
}

/** The account's first document that looks as wanted. */
async function find(
  { server, account }: Scene,
  isWanted: (document: MaterialAssetsDocument) => unknown,
): Promise<MaterialAssetsDocument> {
  const colleague = await Colleague.signIn(server.address, 'dispatcher', account);
  for (const page of [1, 2, 3]) {
    const { records } = await colleague.get<{ records: MaterialAssetsDocument[] }>(`${LIST}?page=${page}`);
    const document = records.find(isWanted);
    if (document) return document;
  }
  throw new Error('The account has no such document');
}

picture('documents', async (scene) => {
  await openList(scene);
  await scene.page.getByTestId('document').first().waitFor();
});

picture('documents-loading', async (scene) => {
  await scene.server.slow(LIST, 20_000);
  await openList(scene);
  await scene.page.getByTestId('loading').waitFor();
  await scene.page.waitForTimeout(800);
});

picture('documents-failed', async (scene) => {
  await scene.server.fail(LIST, 500);
  await openList(scene);
  await scene.page.locator('app-load-failed').waitFor();
});

picture('documents-of-ticket', async (scene) => {
  const { page, signIn } = scene;
  const { issueSequentialId } = await find(scene, (document) => document.issueSequentialId);
  await signIn();
  await openInApp(page, `/issues/${issueSequentialId}/documents`);
  await page.getByTestId('document').first().waitFor();
});

picture('documents-none', async (scene) => {
  const { page, signIn, server } = scene;
  await server.refuse('issues/*/material_assets/documents', {
    ...{ records: [], totalCount: 0, totalPages: 0 },
    policies: { create: true },
  });
  await signIn();
  await openInApp(page, '/issues/1001/documents');
  await page.getByTestId('empty').waitFor();
});

picture('document-card', async (scene) => {
  const { page, signIn } = scene;
  const { sequentialId } = await find(scene, ({ state, company }) => state === 'drafted' && company);
  await signIn();
  await openInApp(page, `/${LIST}/${sequentialId}`);
  await page.locator('app-card-slide').first().waitFor();
});

picture('document-transitions', async (scene) => {
  const { page, signIn } = scene;
  const { sequentialId } = await find(scene, ({ state }) => state === 'waiting_for_approve');
  await signIn();
  await openInApp(page, `/${LIST}/${sequentialId}`);
  await page.getByTestId('document-state').click();
  await page.locator('app-document-transitions').waitFor();
});

picture('document-new', async (scene) => {
  const { page } = scene;
  await openList(scene);
  await page.getByTestId('create-document').click();
  await page.locator('app-actions-popover button').nth(2).click();
  await page.getByTestId('submit-document').click();
  await page.locator('app-new-document-modal lib-field-error').first().waitFor();
});
