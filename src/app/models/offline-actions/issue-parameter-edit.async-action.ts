import type { CustomParameterFieldType, ShownParameter } from '@kit/custom-parameters/custom-parameter';
import { AsyncActionBase, AsyncActionType } from './async-action.base';

export interface ParameterInput {
  name: string;
  code: string;
  value: unknown;
  oldValue: unknown;
  fieldType: CustomParameterFieldType;
  /** The names of values from a directory. */
  valueNames?: unknown;
  oldValueNames?: unknown;
  issueSequentialId: number;
  issueTitle: string;
}

export class IssueParameterEditAsyncAction extends AsyncActionBase implements ParameterInput {
  readonly type = AsyncActionType.ISSUE_PARAMETER_EDIT;

  name!: string;
  code!: string;
  value: unknown;
  oldValue: unknown;
  fieldType!: CustomParameterFieldType;
  valueNames?: unknown;
  oldValueNames?: unknown;

  /** The agent has chosen another value since, in the form of a status that the server may have. Not stored. */
  mayBeReplaced?: boolean;

  get mappedIssueParameter(): ShownParameter {
    return this.parameterWith(this.value, this.valueNames);
  }

  get mappedOldIssueParameter(): ShownParameter {
    return this.parameterWith(this.oldValue, this.oldValueNames);
  }

  initializeFromParameter(input: ParameterInput): this {
    this.initDefaults();
    return Object.assign(this, input);
  }

  private parameterWith(value: unknown, value_names: unknown): ShownParameter {
    const { code, name, fieldType: field_type } = this;
    return { code, name, value, field_type, required: false, field_type_values: [], value_names };
  }
}
