interface DismissDetail {
  data?: unknown;
  role?: string;
}

export interface FakeButton {
  text?: string;
  role?: string;
  handler?: () => unknown;
}

/** An alert, toast, loading overlay or modal, as far as code sees one. */
export class FakeOverlay extends EventTarget {
  isPresented = false;
  /** Whether it takes the focus at the end of its opening. */
  keyboardClose = true;
  private finish!: (detail: DismissDetail) => void;
  private readonly dismissed = new Promise<DismissDetail>((resolve) => (this.finish = resolve));

  constructor(
    readonly options: Record<string, unknown>,
    private readonly open: FakeOverlay[],
  ) {
    super();
  }

  get message(): string {
    return String(this.options['message']);
  }

  removeAttribute(): void {
    return;
  }

  present(): Promise<void> {
    this.isPresented = true;
    this.open.push(this);
    return Promise.resolve();
  }

  dismiss(data?: unknown, role?: string): Promise<boolean> {
    const index = this.open.indexOf(this);
    if (index < 0) return Promise.resolve(false);
    this.open.splice(index, 1);
    this.isPresented = false;
    this.finish({ data, role });
    return Promise.resolve(true);
  }

  onDidDismiss(): Promise<DismissDetail> {
    return this.dismissed;
  }

  /** What the agent does: the button's handler runs, then the overlay closes. */
  async tap(text: string): Promise<void> {
    const buttons = (this.options['buttons'] ?? []) as (FakeButton | string)[];
    const button = buttons.find(
      (candidate) => (typeof candidate === 'string' ? candidate : candidate.text) === text,
    );
    if (!button) throw new Error(`No button "${text}"`);
    const { handler, role } = typeof button === 'string' ? {} : button;
    handler?.();
    await this.dismiss(undefined, role);
  }
}

/** Stands in for any of the framework's overlay controllers. */
export class OverlayControllerFake {
  readonly created: FakeOverlay[] = [];
  readonly open: FakeOverlay[] = [];

  create(options: Record<string, unknown> = {}): Promise<FakeOverlay> {
    const overlay = new FakeOverlay(options, this.open);
    this.created.push(overlay);
    return Promise.resolve(overlay);
  }

  getTop(): Promise<FakeOverlay | undefined> {
    return Promise.resolve(this.open.at(-1));
  }
}
