import type { Plugin, RunningApp } from '../plugin';

export const network = ({ phone }: RunningApp): Plugin => ({ getStatus: () => statusOf(phone.isOnline) });

export function tellOfNetwork({ phone, notify }: RunningApp): void {
  notify('Network', 'networkStatusChange', statusOf(phone.isOnline));
}

function statusOf(connected: boolean): object {
  return { connected, connectionType: connected ? 'wifi' : 'none' };
}
