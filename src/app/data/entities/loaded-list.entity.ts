import { Entity, PrimaryColumn } from 'typeorm';

/** Notes that a list was loaded, whole or in part. The list may have been empty. */
@Entity({ name: 'loaded_lists' })
export class LoadedList {
  @PrimaryColumn('text') name!: string;
}
