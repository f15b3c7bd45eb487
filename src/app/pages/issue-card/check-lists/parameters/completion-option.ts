import type { CheckListItem, CheckListResult, CompletionOption } from '@app/models/check-list-item';

export function completionOption(
  { completion_options }: CheckListItem,
  kind: CheckListResult,
): CompletionOption | undefined {
  return completion_options?.find((option) => option.kind === kind);
}
