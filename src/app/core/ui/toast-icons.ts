import alertCircle from '@fluentui/svg-icons/icons/error_circle_24_regular.svg';
import closeOutline from '@fluentui/svg-icons/icons/dismiss_20_regular.svg';
import warning from '@fluentui/svg-icons/icons/warning_24_regular.svg';
import { addIcons } from 'ionicons';
import { iconAddress } from './icon-address';

addIcons({
  'alert-circle': iconAddress(alertCircle),
  'close-outline': iconAddress(closeOutline),
  warning: iconAddress(warning),
});
