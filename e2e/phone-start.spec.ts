import { seeTickets, signIn, watchForCopy } from './support/sign-in';
import { test } from './support/test';

for (const system of ['ios', 'android'] as const) {
  test.describe(system, () => {
    test.use({ system });

    test('an agent who has signed in sees their tickets after a restart without a network', async ({
      page,
      phone,
      network,
    }) => {
      const copy = watchForCopy(page);
      await signIn(page);
      await seeTickets(page);
      await copy.isStored();
      await network.off();
      await phone.restartApp();
      await seeTickets(page);
    });
  });
}
