import { TestBed } from '@angular/core/testing';
import { HeldTaps } from './held-taps';

it('keeps the second tap of a double tap off the page that the first one has opened', () => {
  TestBed.inject(HeldTaps);
  const page = (content: string) => `<div class="ion-page">${content}</div>`;
  document.body.innerHTML = `<ion-router-outlet>${page('<i></i>')}${page('<b></b>')}</ion-router-outlet>`;
  const [ticket, button] = ['i', 'b'].map((name) => document.querySelector(name)!);
  const pressed: Element[] = [];
  document.body.addEventListener('click', ({ target }) => pressed.push(target as Element));
  const tap = (element: Element, clientY: number) =>
    element.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true, detail: 1, clientY }));

  tap(ticket, 200);
  tap(button, 210);
  expect(pressed).toEqual([ticket]);

  tap(button, 210);
  tap(ticket, 600);
  expect(pressed).toEqual([ticket, button, ticket]);
});
