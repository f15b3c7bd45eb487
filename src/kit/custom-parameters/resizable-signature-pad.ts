import { signal } from '@angular/core';
import SignaturePad from 'signature_pad';
import { type Size, signatureCanvasSize } from './signature-canvas-size';

const RESIZE_INTERVAL_MS = 200;
const RESIZE_MAX_ATTEMPTS = 10;

/**
 * A canvas that keeps its drawing when the phone is turned. A canvas is emptied when its size changes, so the drawing
 * is put back as a picture in the new size.
 */
export class ResizableSignaturePad {
  /** True until the canvas has its first size. */
  readonly invisible = signal(true);
  valueChanged = false;

  private readonly pad: SignaturePad;
  private readonly orientation = matchMedia('(orientation: landscape)');
  private hasNewStrokesSinceSnapshot = false;
  private resizing = Promise.resolve();
  private polling?: ReturnType<typeof setInterval>;

  constructor(
    private readonly canvas: HTMLCanvasElement,
    private currentValue: string | null,
  ) {
    this.pad = new SignaturePad(canvas, { penColor: '#000000' });
    // Otherwise Android takes a quick last stroke for a scroll in full swing, and the next tap only stops it.
    canvas.addEventListener('touchstart', (event) => event.preventDefault(), { passive: false });
    this.pad.addEventListener('endStroke', () => {
      this.valueChanged = true;
      this.hasNewStrokesSinceSnapshot = true;
    });
    this.orientation.addEventListener('change', this.startResizePolling);
    this.resize();
    this.startResizePolling();
  }

  get hasNewDrawing(): boolean {
    return this.valueChanged && !this.pad.isEmpty();
  }

  /** The drawing as a PNG data URL; null when there is none. */
  async value(): Promise<string | null> {
    await this.resizing;
    return this.pad.isEmpty() ? null : this.pad.toDataURL();
  }

  async clear(): Promise<void> {
    await this.resizing;
    this.pad.clear();
    this.currentValue = null;
    this.valueChanged = true;
  }

  destroy(): void {
    this.orientation.removeEventListener('change', this.startResizePolling);
    clearInterval(this.polling);
    this.pad.off();
  }

  /** The web view gets its new size some time after it has reported the turn. */
  private readonly startResizePolling = (): void => {
    clearInterval(this.polling);
    let attempts = 0;
    this.polling = setInterval(() => {
      if (attempts++ === RESIZE_MAX_ATTEMPTS || this.hasSize(this.getCanvasDimensions())) {
        clearInterval(this.polling);
      } else {
        this.resize();
      }
    }, RESIZE_INTERVAL_MS);
  };

  /** One after another, so that a picture that loads late is not drawn in an old size. */
  private resize(): void {
    this.resizing = this.resizing.then(() => this.resizeCanvas());
  }

  private async resizeCanvas(): Promise<void> {
    const size = this.getCanvasDimensions();
    if (this.hasSize(size)) return;

    this.takeSnapshot();
    Object.assign(this.canvas, size);
    this.pad.clear();
    if (this.currentValue) await this.redraw(this.currentValue, size);
    this.invisible.set(false);
  }

  private takeSnapshot(): void {
    if (!this.hasNewStrokesSinceSnapshot || this.pad.isEmpty()) return;
    this.currentValue = this.pad.toDataURL();
    this.hasNewStrokesSinceSnapshot = false;
  }

  /** If a stored picture can't be read, the agent can still draw a new one. */
  private async redraw(picture: string, size: Size): Promise<void> {
    try {
      await this.pad.fromDataURL(picture, { ...size });
    } catch {
      this.pad.clear();
    }
  }

  private hasSize({ width, height }: Size): boolean {
    return this.canvas.width === width && this.canvas.height === height;
  }

  private getCanvasDimensions(): Size {
    const frame = this.canvas.parentElement!;
    const container = frame.parentElement!;
    const inner = getComputedStyle(container);
    const border = getComputedStyle(frame);
    const sum = (...lengths: string[]) => lengths.reduce((total, length) => total + parseFloat(length), 0);
    const available = {
      width:
        container.offsetWidth -
        sum(inner.paddingLeft, inner.paddingRight, border.borderLeftWidth, border.borderRightWidth),
      height:
        container.offsetHeight -
        sum(inner.paddingTop, inner.paddingBottom, border.borderTopWidth, border.borderBottomWidth),
    };
    return signatureCanvasSize(available, this.orientation.matches);
  }
}
