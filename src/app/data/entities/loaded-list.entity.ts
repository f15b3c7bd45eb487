import { Entity, PrimaryColumn } from 'typeorm';

/** A list that the server has sent whole or in part. It may have been empty. */
@Entity({ name: 'loaded_lists' })
export class LoadedList {
  @PrimaryColumn('text') name!: string;
}
