export interface Priority {
  id: number;
  name: string;
  color: string;
}
