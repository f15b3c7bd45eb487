import { expect, test } from './support/test';

test('opens in a cellar without a network as the agent left it', async ({
  signedInPage: page,
  network,
  server,
}) => {
  const firstTicket = page.getByTestId('issue').first();
  const shown = await firstTicket.innerText();
  await network.off();
  const asked = (await server.requests()).length;

  await page.reload();
  await expect(firstTicket).toHaveText(shown, { useInnerText: true });
  expect(await server.requests()).toHaveLength(asked);
});
