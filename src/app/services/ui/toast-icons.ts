import alertCircle from '@fluentui/svg-icons/icons/error_circle_24_regular.svg';
import closeOutline from '@fluentui/svg-icons/icons/dismiss_20_regular.svg';
import warning from '@fluentui/svg-icons/icons/warning_24_regular.svg';
import { addIcons } from 'ionicons';

const asAddress = (svg: string): string =>
  `data:image/svg+xml;utf8,${svg.replace(/ fill="[^"]*"/g, '').replace(/"/g, "'")}`;

/** The framework's toasts take icons by name only. */
addIcons({
  'alert-circle': asAddress(alertCircle),
  'close-outline': asAddress(closeOutline),
  warning: asAddress(warning),
});
