import { inject, Injectable } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { AlertService } from '@app/core/ui/alert.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { OpenScreen } from '@app/core/ui/open-screen';
import type { CustomParameter, CustomParameterChange } from '@kit/custom-parameters/custom-parameter';
import { TranslateService } from '@ngx-translate/core';
import { baseOf, bothTexts, ownText, textBaseOf, withOwnChanges } from './own-changes';
import type { ChangeableRecords, RecordKind } from './record-changes';
import type { ShownRecord } from './shown-record';

/**
 * For editors that send more than one value back. A list's row and the phone's copy may lack fields, and others change
 * the record while its card or an editor is open. A single value needs none of this: what the agent has chosen last
 * counts.
 *
 * Each method returns nothing when the server can't be asked, of which the agent has been told, or when the agent has left.
 */
@Injectable({ providedIn: 'root' })
export class RecordsToEdit {
  private readonly alertService = inject(AlertService);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly networkService = inject(NetworkService);
  private readonly openScreen = inject(OpenScreen);
  private readonly translate = inject(TranslateService);

  /** What the agent has tried to save in each open editor, the latest first. The answers may have got lost. */
  private readonly tries = new WeakMap<AbortSignal, unknown[]>();

  /** The record with which an editor begins: as the server has it now. */
  latest<K extends RecordKind, T extends ChangeableRecords[K]>(shown: ShownRecord<K, T>): Promise<T | null> {
    return this.ask(shown, () => shown.loadLatest());
  }

  /** The same for a form that only reads the record: what the server has sent before is good enough. */
  whole<K extends RecordKind, T extends ChangeableRecords[K]>(shown: ShownRecord<K, T>): Promise<T | null> {
    return this.ask(shown, async () => shown.isLatest() || shown.loadLatest());
  }

  /**
   * What to send of lists and of values that go together: those that the server has now, with only the agent's own
   * changes.
   *
   * @param fieldsOf the fields that are sent, as a record has them.
   * @param opened the same when the editor opened.
   */
  async ownChanges<K extends RecordKind, T extends ChangeableRecords[K], Fields extends object>(
    shown: ShownRecord<K, T>,
    fieldsOf: (record: T) => Fields,
    opened: Fields,
    edited: Fields,
  ): Promise<Fields | null> {
    const editor = this.openScreen.signal;
    const record = await this.ask(shown, () => shown.loadLatest(true));
    if (!record) return null;
    const latest = fieldsOf(record);
    return withOwnChanges(latest, baseOf(latest, opened, this.triedBefore(editor, edited)), edited);
  }

  /**
   * What to send of a formatted text. If somebody else has changed it since the editor opened, the agent decides. Returns
   * nothing too when they want to go on writing.
   */
  async ownText<K extends RecordKind, T extends ChangeableRecords[K]>(
    shown: ShownRecord<K, T>,
    textOf: (record: T) => string,
    opened: string,
    edited: string,
  ): Promise<string | null> {
    const editor = this.openScreen.signal;
    const record = await this.ask(shown, () => shown.loadLatest(true));
    if (!record) return null;
    const theirs = textOf(record);
    const base = textBaseOf(theirs, opened, this.triedBefore(editor, edited));
    return ownText(theirs, base, edited) ?? this.decide(theirs, edited, editor);
  }

  /** What to send of an edited custom parameter. */
  async ownParameter<K extends RecordKind, T extends ChangeableRecords[K] & Parameters>(
    shown: ShownRecord<K, T>,
    { code, field_type, value }: CustomParameter,
    edited: CustomParameterChange,
  ): Promise<CustomParameterChange | null> {
    const valueIn = ({ parameters }: Parameters) => parameters?.find((other) => other.code === code)?.value;
    if (field_type.startsWith('ftmultiselect')) {
      return this.ownChanges(shown, (record) => ({ [code]: valueIn(record) }), { [code]: value }, edited);
    }
    if (field_type !== 'fttext') return edited;
    const textOf = (record: Parameters) => (valueIn(record) as string | null) ?? '';
    const text = await this.ownText(
      shown,
      textOf,
      (value as string | null) ?? '',
      (edited[code] as string | null) ?? '',
    );
    return text === null ? null : { [code]: text };
  }

  /** Notes one more try. */
  private triedBefore<V>(editor: AbortSignal, edited: V): V[] {
    const tried = (this.tries.get(editor) ?? []) as V[];
    this.tries.set(editor, [edited, ...tried]);
    return tried;
  }

  private async decide(theirs: string, edited: string, left: AbortSignal): Promise<string | null> {
    const text = (key: string) => this.translate.instant(`defaults.text-changed.${key}`) as string;
    const answers = { both: text('both'), mine: text('mine') };
    const answer = await this.alertService.asksWhich(text('header'), text('body'), answers, left);
    if (!answer) return null;
    return answer === 'mine' ? edited : bothTexts(theirs, edited);
  }

  private async ask<K extends RecordKind, T extends ChangeableRecords[K]>(
    shown: ShownRecord<K, T>,
    load: () => Promise<boolean>,
  ): Promise<T | null> {
    if (!this.networkService.hasConnection(true)) return null;
    const left = this.openScreen.signal;
    const isThere = await this.loaderProvider.during(load);
    return isThere && !left.aborted ? shown.record() : null;
  }
}

interface Parameters {
  parameters?: readonly { code: string; value?: unknown }[] | null;
}
