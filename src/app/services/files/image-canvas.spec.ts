import { canvasWithImage } from './image-canvas';

const IPHONE_LIMIT = 4096 * 4096;

describe('canvasWithImage', () => {
  afterEach(() => vi.restoreAllMocks());

  it.each([
    [4032, 3024, 1],
    [5712, 4284, 0.8],
    [12000, 4000, 0.512],
  ])('holds a photo of %d by %d on an iPhone', async (width, height, scale) => {
    vi.spyOn(URL, 'createObjectURL').mockReturnValue('');
    vi.spyOn(URL, 'revokeObjectURL').mockReturnValue();
    Object.assign(Image.prototype, { decode: () => Promise.resolve() });
    vi.spyOn(Image.prototype, 'naturalWidth', 'get').mockReturnValue(width);
    vi.spyOn(Image.prototype, 'naturalHeight', 'get').mockReturnValue(height);
    const drawn: unknown[] = [];
    vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockImplementation(function (
      this: HTMLCanvasElement,
    ) {
      const isHeld = () => this.width * this.height <= IPHONE_LIMIT;
      return {
        fillRect: () => undefined,
        clearRect: () => undefined,
        getImageData: () => ({ data: [0, 0, 0, isHeld() ? 255 : 0] }),
        drawImage: (_image: unknown, ...area: unknown[]) => drawn.push(...area),
      } as unknown as RenderingContext;
    } as never);
    const canvas = await canvasWithImage(new Blob());
    expect(drawn).toEqual([0, 0, canvas.width, canvas.height]);
    expect(canvas.width / width).toBeCloseTo(scale, 3);
    expect(canvas.height / height).toBeCloseTo(scale, 3);
  });
});
