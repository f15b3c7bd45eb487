import { readFileSync } from 'node:fs';
import { type Plugin, Refusal, type RunningApp } from '../plugin';

const { version } = JSON.parse(readFileSync('package.json', 'utf8')) as { version: string };

export const app = ({ phone }: RunningApp): Plugin => ({
  getInfo: () => ({ name: 'Field service', id: 'com.example.fieldservice', build: '1', version }),
  getState: () => ({ isActive: phone.isInFront }),
  minimizeApp: () => {
    if (phone.system === 'ios') throw new Refusal('not implemented', 'UNIMPLEMENTED');
    phone.leaveApp();
  },
});

export function tellOfState({ phone, notify }: RunningApp): void {
  notify('App', 'appStateChange', { isActive: phone.isInFront });
}

export function openLink({ phone, notify }: RunningApp, url: string): void {
  const sender = phone.system === 'ios' ? { iosSourceApplication: '', iosOpenInPlace: '' } : {};
  notify('App', 'appUrlOpen', { url, ...sender }, true);
}

export function pressBack({ notify }: RunningApp): void {
  notify('App', 'backButton', { canGoBack: true }, true);
}
