import { signatureCanvasSize } from './signature-canvas-size';

it.each([
  ['portrait: the width decides', { width: 341, height: 700 }, false, { width: 341, height: 182 }],
  ['landscape: the height decides', { width: 812, height: 230.5 }, true, { width: 430, height: 230 }],
  ['landscape too narrow for its height', { width: 400, height: 300 }, true, { width: 400, height: 214 }],
])('gives a signature 560:300 of the screen, %s', (_, available, isLandscape, size) => {
  expect(signatureCanvasSize(available, isLandscape)).toEqual(size);
});
