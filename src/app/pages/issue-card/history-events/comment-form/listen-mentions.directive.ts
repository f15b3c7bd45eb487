import { Directive } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { afterPause } from '@kit/services/after-pause';
import { Subject } from 'rxjs';
import { openMention } from './mention-token';

const PAUSE_MS = 500;

/** Emits when the text ends in the beginning of a mention, after a pause in typing. */
@Directive({ selector: '[listenMentions]', host: { '(input)': 'read($event)' } })
export class ListenMentionsDirective {
  private readonly mentions = new Subject<string | null>();
  readonly userMentioned = outputFromObservable(this.mentions.pipe(afterPause(PAUSE_MS)));

  protected read({ target }: Event): void {
    this.mentions.next(openMention((target as HTMLTextAreaElement).value));
  }
}
