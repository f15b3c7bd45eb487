import { readableColor } from './readable-color';

it.each([
  ['#f6d365', 'dark'],
  ['#fc0', 'dark'],
  ['rgb(220, 252, 231)', 'dark'],
  ['#0a5bd3', 'light'],
  ['#c62828ff', 'light'],
  ['unknown', 'dark'],
  ['#5b6ee1', 'black'],
])('on %s the %s text reads better', (background, choice) => {
  const colors: Record<string, string> = { dark: '#0a121c', light: '#ffffff', black: '#000000' };
  expect(readableColor(background, '#0a121c', '#ffffff')).toBe(colors[choice]);
});
