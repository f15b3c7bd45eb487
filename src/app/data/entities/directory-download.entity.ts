import type { DirectoryDownload as DirectoryDownloadRecord } from '@app/models/directory';
import { Column, Entity, PrimaryColumn } from 'typeorm';

/** A download stands beside the directory's copy, which is used until the download is complete. */
@Entity({ name: 'directory_downloads' })
export class DirectoryDownload implements DirectoryDownloadRecord {
  @PrimaryColumn('text') code!: string;
  @Column('integer') startedAt!: number;
  @Column('simple-json') items!: DirectoryDownloadRecord['items'];
  @Column('simple-json') missing!: DirectoryDownloadRecord['missing'];
}
