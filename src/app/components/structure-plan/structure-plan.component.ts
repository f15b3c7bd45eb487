import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  type OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { LoadFailedComponent } from '@app/components/list-end/load-failed.component';
import { AbsoluteUrlPipe } from '@app/pipes/absolute-url.pipe';
import { DeviceOrientation } from '@device/screen-orientation/device-orientation';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Add24IconComponent } from '@kit/icons/add-24-icon.component';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { TranslatePipe } from '@ngx-translate/core';
import { delay } from 'rxjs';
import { FigureAttributesDirective } from './figure-attributes.directive';
import type { StructurePlan, StructurePlanShape } from '@app/models/structure-plan';
import { StructurePlanViewModel } from './structure-plan.view-model';
import { Subtract24IconComponent } from './subtract-24-icon.component';

/** A turned phone takes its time to lay the page out anew. */
const TURN_MS = 1000;

/** The picture of a site, with figures on it that can be tapped. */
@Component({
  selector: 'app-structure-plan',
  imports: [
    AbsoluteUrlPipe,
    Add24IconComponent,
    FigureAttributesDirective,
    IonSpinner,
    LibIconButtonComponent,
    LoadFailedComponent,
    Subtract24IconComponent,
    TranslatePipe,
  ],
  providers: [StructurePlanViewModel],
  templateUrl: './structure-plan.component.html',
  styleUrl: './structure-plan.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StructurePlanComponent implements OnInit, AfterViewInit {
  protected readonly viewModel = inject(StructurePlanViewModel);
  private readonly destroyRef = inject(DestroyRef);

  readonly structurePlan = input.required<StructurePlan>();
  readonly shapeClick = output<StructurePlanShape>();

  /** Another try makes the picture anew. */
  protected readonly hasFailed = signal(false);

  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');

  constructor() {
    inject(DeviceOrientation)
      .changes$.pipe(delay(TURN_MS), takeUntilDestroyed())
      .subscribe(() => this.resizeCanvas());
  }

  ngOnInit(): void {
    this.viewModel.structurePlan.set(this.structurePlan());
  }

  ngAfterViewInit(): void {
    this.resizeCanvas();
    const gestures = this.viewModel.setGesturesHandlers(this.container().nativeElement);
    this.destroyRef.onDestroy(() => gestures.destroy());
  }

  protected measurePicture({ naturalWidth: width, naturalHeight: height }: HTMLImageElement): void {
    // A drawing may have no size of its own.
    if (width && height) this.viewModel.picture.set({ width, height });
  }

  protected tap(shape: StructurePlanShape): void {
    if (this.viewModel.isTap()) this.shapeClick.emit(shape);
  }

  private resizeCanvas(): void {
    const { clientWidth: width, clientHeight: height } = this.container().nativeElement;
    this.viewModel.scene.set({ width, height });
  }
}
