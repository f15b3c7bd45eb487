/* Plugins keep what they found at their first use: each file of tests gets modules of its own. */
export default { test: { isolate: true } };
