import { inject, Injectable } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { DirectoriesRepository } from '@app/data/repositories/directories.repository';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import type { LoadTreeLevel } from '@app/modals/tree-select/tree-level';
import type { TreeCollectionItem } from '@app/models/tree-page';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import type { DirectorySelection } from '@app/components/custom-parameters/directory-parameter-change';
import type { SaveParameterChange } from '@app/components/custom-parameters/save-parameter-change';
import { VoidValueAlert } from './void-value-alert';

type Choice = TreeCollectionItem | TreeCollectionItem[];

/** Lets the agent choose values from a directory, and stores the entries that they have seen for offline use. */
@Injectable({ providedIn: 'root' })
export class DirectoryParameterModal {
  private readonly directoriesRepository = inject(DirectoriesRepository);
  private readonly errorTracker = inject(ErrorTrackerService);
  private readonly pickers = inject(PickersController);
  private readonly session = inject(SignedInSession);
  private readonly voidValueAlert = inject(VoidValueAlert);

  /** Returns null when the agent went back. */
  async open(parameter: CustomParameter, save?: SaveParameterChange): Promise<DirectorySelection | null> {
    const { ended } = this.session;
    const seen: TreeCollectionItem[] = [];
    const choice = await this.choose(parameter, seen, save);
    if (!ended.aborted) this.persistSnapshot(parameter, seen);
    return choice ? selectionOf(choice) : null;
  }

  private choose(
    parameter: CustomParameter,
    seen: TreeCollectionItem[],
    save?: SaveParameterChange,
  ): Promise<Choice | undefined> {
    const { directory_code = '', field_type, name: searchPlaceholder } = parameter;
    const isMultiple = field_type === 'ftmultiselect_directory';
    const loadCollection: LoadTreeLevel = (request) => {
      const levelRequest = isMultiple ? request : { ...request, include_blank: 'true' as const };
      return this.directoriesRepository.getCollection(directory_code, levelRequest, seen);
    };
    const inputs = { searchPlaceholder, isItemSelectable, loadCollection };
    const chosen = chosenItems(parameter);
    const canDismiss = async (choice: Choice) =>
      (await this.mayHold(parameter, choice)) &&
      (!save || save({ [parameter.code]: selectionOf(choice).value }, parameter));
    return isMultiple
      ? this.pickers.chooseSeveralFromTree({ ...inputs, selectedItems: chosen }, canDismiss)
      : this.pickers.chooseFromTree({ ...inputs, selected: chosen[0] }, canDismiss);
  }

  private async mayHold({ required }: CustomParameter, choice: Choice): Promise<boolean> {
    const isVoid = Array.isArray(choice) ? !choice.length : !choice.code;
    if (!required || !isVoid) return true;
    await this.voidValueAlert.show();
    return false;
  }

  /** Not awaited. After a failure the entries are stored the next time. */
  private persistSnapshot(
    { directory_code, directory_name }: CustomParameter,
    seen: readonly TreeCollectionItem[],
  ): void {
    if (!directory_code || !seen.length) return;
    this.directoriesRepository
      .persistSnapshot(directory_code, seen, directory_name)
      .catch((error: unknown) => this.errorTracker.sendError(error));
  }
}

/** Groups can be opened but not chosen. */
const isItemSelectable = ({ type }: TreeCollectionItem): boolean => type === 'item' || type === 'blank';

function chosenItems({ value, value_names }: CustomParameter): TreeCollectionItem[] {
  const names = (value_names ?? {}) as Record<string, string>;
  const codes = ([value].flat() as (string | null | undefined)[]).filter((code) => !!code) as string[];
  return codes.map((code) => ({
    value: code,
    code,
    type: 'item',
    title: names[code],
    is_parent: 'f',
    fullpath: [],
  }));
}

function selectionOf(choice: Choice): DirectorySelection {
  const chosen = [choice].flat().filter(({ code }) => code);
  const codes = chosen.map(({ code }) => code!);
  const valueNames = Object.fromEntries(chosen.map(({ code, title }) => [code!, title]));
  return { value: Array.isArray(choice) ? codes : (codes[0] ?? ''), valueNames };
}
