export default {
  test: {
    /* Plugins keep what they found at their first use: each file of tests gets modules of its own. */
    isolate: true,
    /* For a machine that is busy with other things: what passes doesn't wait for them. */
    testTimeout: 120_000,
    hookTimeout: 120_000,
  },
};
