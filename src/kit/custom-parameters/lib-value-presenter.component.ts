import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { LibClickGeneratedLinkDirective } from '../directives/lib-click-generated-link.directive';
import { AutolinkPipe } from '../pipes/autolink.pipe';
import { HumanDatetimePipe } from '../pipes/human-datetime.pipe';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';
import { SanitizerPipe } from '../pipes/sanitizer.pipe';
import type { ShownParameter } from './custom-parameter';
import { CustomParamsService } from './custom-params.service';
import { directoryNames } from './directory-names';

/** Shows the value of a custom parameter; nothing when it has none. */
@Component({
  selector: 'lib-value-presenter',
  imports: [AutolinkPipe, HumanDatetimePipe, LibClickGeneratedLinkDirective, LibTranslatePipe, SanitizerPipe],
  templateUrl: './lib-value-presenter.component.html',
  styleUrl: './lib-value-presenter.component.css',
  host: { '(click)': 'keepLinkTap($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibValuePresenterComponent {
  private readonly customParamsService = inject(CustomParamsService);

  readonly parameter = input.required<ShownParameter>();

  protected readonly isPresent = computed(() => this.customParamsService.isValuePresent(this.parameter()));
  protected readonly text = computed(() => String(this.parameter().value));
  protected readonly date = computed(() => this.parameter().value as string | number);
  protected readonly isMultiple = computed(() => this.parameter().field_type.startsWith('ftmultiselect'));
  protected readonly lines = computed(() => chosenTexts(this.parameter()));

  /** Stopped, since a tap on the element around it opens an editor. */
  protected keepLinkTap(event: Event): void {
    if ((event.target as Element).closest('a')) event.stopPropagation();
  }
}

function chosenTexts(parameter: ShownParameter): string[] {
  switch (parameter.field_type) {
    case 'ftselect_directory':
      return directoryNames(parameter).slice(0, 1);
    case 'ftmultiselect_directory':
      return directoryNames(parameter);
    default:
      return [parameter.value].flat() as string[];
  }
}
