import { slideToKeep } from './slides-swiper';

describe('slideToKeep', () => {
  it.each([
    ['a slide appears before the shown one', ['text', 'about'], ['client', 'text', 'about'], 1, 2],
    ['one appears behind it', ['text', 'about'], ['text', 'about', 'repeat'], 1, undefined],
    ['the shown one goes', ['text', 'about', 'more', 'repeat'], ['text', 'about', 'repeat'], 2, 0],
    ['the shown one was the last', ['text', 'about', 'repeat'], ['text', 'about'], 2, 0],
    ['the first is shown', ['text', 'about'], ['client', 'text', 'about'], 0, undefined],
    ['only heights change', ['text', 'about'], ['text', 'about'], 1, undefined],
  ])('when %s', (_, before, after, activeIndex, expected) => {
    expect(slideToKeep(before, after, activeIndex)).toBe(expected);
  });
});
