import type { IssueParameterSetting } from '@app/models/account-settings';
import type { Issue } from '@app/models/issue';
import type { VisibleIssueAttributes } from '@app/models/visible-issue-attributes';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';

/** The custom parameters that both the agent and the account show in lists. */
export function listParameters(
  { parameters, type }: Pick<Issue, 'parameters' | 'type'>,
  chosen: VisibleIssueAttributes['custom'],
  settings: readonly IssueParameterSetting[],
): CustomParameter[] {
  const isListed = (code: string): boolean =>
    settings.some(
      (setting) =>
        setting.code === code &&
        setting.employeeVisibility.includes('issues_list') &&
        setting.issueTypeIds.includes(type.id),
    );
  return chosen
    .filter(({ code, value }) => value && isListed(code))
    .flatMap(({ code }) => parameters?.find((parameter) => parameter.code === code) ?? []);
}
