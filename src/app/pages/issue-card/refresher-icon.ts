import chevronDownCircle from '@fluentui/svg-icons/icons/chevron_circle_down_24_regular.svg';
import { iconAddress } from '@app/core/ui/icon-address';
import { addIcons } from 'ionicons';

addIcons({ 'chevron-down-circle-outline': iconAddress(chevronDownCircle) });
