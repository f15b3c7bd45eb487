import { ErrorCircle12IconComponent } from '../icons/error-circle-12-icon.component';

/** Stands at the end of the error line of every field, unless the field is given another. */
export const DEFAULT_ERROR_ICON = ErrorCircle12IconComponent;
