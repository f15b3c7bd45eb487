import type { DirectoryDownload as DirectoryDownloadRecord } from '@app/models/directory';
import { Column, Entity, PrimaryColumn } from 'typeorm';

/** Lies beside the directories, whose copies serve until a newer one is whole. */
@Entity({ name: 'directory_downloads' })
export class DirectoryDownload implements DirectoryDownloadRecord {
  @PrimaryColumn('text') code!: string;
  @Column('integer') startedAt!: number;
  @Column('simple-json') items!: DirectoryDownloadRecord['items'];
  @Column('simple-json') missing!: DirectoryDownloadRecord['missing'];
}
