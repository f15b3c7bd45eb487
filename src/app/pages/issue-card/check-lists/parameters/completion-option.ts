import type { CheckListItem, CheckListResult, CompletionOption } from '@app/data/models/check-list-item';

export function completionOption(
  { completion_options }: CheckListItem,
  kind: CheckListResult,
): CompletionOption | undefined {
  return completion_options?.find((option) => option.kind === kind);
}
