import { readableColor } from './readable-color';

it.each([
  ['#f6d365', 'dark'],
  ['#fc0', 'dark'],
  ['rgb(220, 252, 231)', 'dark'],
  ['#0a5bd3', 'light'],
  ['#c62828ff', 'light'],
  ['unknown', 'dark'],
])('on %s the %s text reads better', (background, choice) => {
  expect(readableColor(background, '#0a121c', '#ffffff')).toBe(choice === 'dark' ? '#0a121c' : '#ffffff');
});
