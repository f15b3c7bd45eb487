import type { Plugin, RunningApp } from '../plugin';

export const preferences = ({ phone: { preferences: stored } }: RunningApp): Plugin => ({
  get: ({ key }: { key: string }) => ({ value: stored.get(key) ?? null }),
  set: ({ key, value }: { key: string; value: string }) => void stored.set(key, value),
  remove: ({ key }: { key: string }) => void stored.delete(key),
});
