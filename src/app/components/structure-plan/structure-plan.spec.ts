import { planFigure } from './plan-figure';
import type { StructurePlanShape } from '@app/models/structure-plan';
import { StructurePlanViewModel } from './structure-plan.view-model';

const shape = (svg: string, color = '') => ({ svg, color }) as StructurePlanShape;

describe('planFigure', () => {
  it.each([
    {
      name: 'tints a figure',
      figure: planFigure(shape('<rect x="1" width="5" fill="red" fill-opacity="0.1" />', '#ff8000')),
      expected: {
        x: '1',
        width: '5',
        fill: 'rgba(255, 128, 0, 0.2)',
        'fill-opacity': '1',
        stroke: 'rgb(255, 128, 0)',
        'stroke-opacity': '1',
      },
    },
    {
      name: 'keeps colours of every notation, and those of the group around it',
      figure: planFigure(
        shape(
          `<svg><defs><clipPath><rect /></clipPath></defs>
          <g stroke="hsl(0, 100%, 50%)"><circle r="5" fill="blue" style="fill: rgba(0, 128, 0, 0.5)" /></g></svg>`,
        ),
      ),
      expected: { r: '5', fill: 'rgba(0, 128, 0, 0.5)', stroke: 'hsl(0, 100%, 50%)' },
    },
    {
      name: 'keeps its own colours and place',
      figure: planFigure(
        shape(
          '<svg><g transform="scale(2)"><path d="M0 0" transform="rotate(9)" style="fill: red" /></g></svg>',
        ),
      ),
      expected: { d: 'M0 0', fill: 'red', transform: 'scale(2) rotate(9)' },
    },
    {
      name: 'takes over nothing that runs or loads',
      figure: planFigure(shape('<svg><rect width="5" onclick="x()" fill="url(https://a.example/)" /></svg>')),
      expected: { width: '5' },
    },
  ])('$name', ({ figure, expected }) => {
    expect(figure?.attributes).toEqual(expected);
  });
});

describe('StructurePlanViewModel', () => {
  let viewModel: StructurePlanViewModel;
  let element: HTMLElement;
  const point = (type: string, pointerId: number, clientX: number) =>
    element.dispatchEvent(Object.assign(new MouseEvent(type, { clientX }), { pointerId }));

  beforeEach(() => {
    vi.useFakeTimers();
    viewModel = new StructurePlanViewModel();
    viewModel.scene.set({ width: 400, height: 600 });
    element = document.createElement('div');
    viewModel.setGesturesHandlers(element);
  });

  afterEach(() => vi.useRealTimers());

  it('fits the picture to the width, and draws the figures that it can read', () => {
    viewModel.picture.set({ width: 800, height: 400 });
    viewModel.structurePlan.set({ imageUrl: '', shapes: [shape('<b>'), shape('<rect width="5" />')] });
    expect(viewModel.fitting()).toBe('translate(0 200) scale(0.5)');
    expect(viewModel.figures().map(({ tag }) => tag)).toEqual(['rect']);
  });

  it('zooms on with the buttons from where a pinch ended', () => {
    viewModel.onZoomInClick();
    viewModel.onZoomInClick();
    viewModel.onZoomOutClick();
    expect(viewModel.zoom).toBeCloseTo(1.2);
    expect(parseFloat(viewModel.normalizeStrokeWidth()!) / 1.2).toBeCloseTo(1.033);

    point('pointerdown', 1, 100);
    point('pointerdown', 2, 200);
    point('pointermove', 2, 300);
    point('pointerup', 2, 300);
    expect(viewModel.zoom).toBeCloseTo(2.4);
    viewModel.onZoomInClick();
    expect(viewModel.zoom).toBeCloseTo(2.88);
  });

  it('takes the end of a gesture for no tap', () => {
    point('pointerdown', 1, 100);
    point('pointermove', 1, 104);
    point('pointerup', 1, 104);
    expect([viewModel.isTap(), viewModel.transform()]).toEqual([true, 'translate(0 0) scale(1)']);

    point('pointerdown', 1, 100);
    point('pointermove', 1, 150);
    point('pointerup', 1, 150);
    expect([viewModel.isTap(), viewModel.transform()]).toEqual([false, 'translate(50 0) scale(1)']);
    vi.advanceTimersByTime(101);
    expect(viewModel.isTap()).toBe(true);
  });
});
