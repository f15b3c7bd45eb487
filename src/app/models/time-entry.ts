import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import type { Reference } from './reference';

export interface TimeEntry {
  id: number;
  issue_id: number;
  issue_sequential_id: number;
  /** Hours. */
  spent_time: number;
  comment?: string | null;
  logged_at: string;
  parameters: CustomParameter[];
  employee?: (Reference & { avatar_url?: string }) | null;
}
