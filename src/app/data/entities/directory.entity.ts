import type { Directory as DirectoryRecord } from '@app/models/directory';
import { Column, Entity, PrimaryColumn } from 'typeorm';

@Entity({ name: 'directories' })
export class Directory implements DirectoryRecord {
  @PrimaryColumn('text') code!: string;
  @Column('text', { nullable: true }) name?: string | null;
  @Column('simple-json') items!: DirectoryRecord['items'];
  @Column('integer') updatedAt!: number;
}
