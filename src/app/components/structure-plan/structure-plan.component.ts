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
import { LoadFailedComponent } from '@app/components/list-end/load-failed.component';
import { AbsoluteUrlPipe } from '@app/pipes/absolute-url.pipe';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Add24IconComponent } from '@kit/icons/add-24-icon.component';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { TranslatePipe } from '@ngx-translate/core';
import { FigureAttributesDirective } from './figure-attributes.directive';
import type { StructurePlan, StructurePlanShape } from '@app/models/structure-plan';
import { StructurePlanViewModel } from './structure-plan.view-model';
import { Subtract24IconComponent } from './subtract-24-icon.component';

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

  /** Set back to false for another try, which makes the picture element anew. */
  protected readonly hasFailed = signal(false);

  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');

  ngOnInit(): void {
    this.viewModel.structurePlan.set(this.structurePlan());
  }

  ngAfterViewInit(): void {
    const container = this.container().nativeElement;
    const gestures = this.viewModel.setGesturesHandlers(container);
    // The phone may be turned while another page covers this one, which then has no size.
    const observer = new ResizeObserver(() => this.resizeCanvas());
    observer.observe(container);
    this.destroyRef.onDestroy(() => {
      gestures.destroy();
      observer.disconnect();
    });
  }

  protected measurePicture({ naturalWidth: width, naturalHeight: height }: HTMLImageElement): void {
    // An SVG may have no size of its own.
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
