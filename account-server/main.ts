import { parseArgs } from 'node:util';
import { AccountServer } from './server';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: process.env['PORT'] ?? '8100' },
    page: { type: 'string' },
    environment: { type: 'string' },
    reload: { type: 'boolean' },
  },
});

const { address } = await AccountServer.start({
  port: Number(values.port),
  page: values.page,
  environment: values.environment,
  reloads: values.reload,
});

console.log(`
  Open      ${address}
  Account   demo       (with English records: demo-en)
  User      demo
  Password  demo
`);
