import { ErrorCircle12IconComponent } from '../icons/error-circle-12-icon.component';

/** The icon at the end of a field's error, unless the field has another one. */
export const DEFAULT_ERROR_ICON = ErrorCircle12IconComponent;
