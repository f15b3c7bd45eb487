/* The rows' code reaches the tables, which a page that shows what is in memory does without. */
const nothing = () => () => undefined;

export {
  nothing as Column,
  nothing as DataSource,
  nothing as Entity,
  nothing as In,
  nothing as JoinColumn,
  nothing as ManyToOne,
  nothing as Not,
  nothing as OneToOne,
  nothing as PrimaryColumn,
  nothing as PrimaryGeneratedColumn,
  nothing as Raw,
};
export const getMetadataArgsStorage = () => ({ columns: [] });
