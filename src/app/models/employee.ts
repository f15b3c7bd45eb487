export interface Employee {
  id: number;
  name: string;
  group_ids: number[];
  avatar_url?: string;
}

export interface EmployeeGroup {
  id: number;
  name: string;
}
