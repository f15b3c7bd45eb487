import type { Type } from '@angular/core';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';
import { Add24IconComponent } from '@kit/icons/add-24-icon.component';
import { AddContactComment24IconComponent } from '@kit/icons/add-contact-comment-24-icon.component';
import { AddEmployeeComment24IconComponent } from '@kit/icons/add-employee-comment-24-icon.component';
import { AddOutline24IconComponent } from '@kit/icons/add-outline-24-icon.component';
import { AddOutline28IconComponent } from '@kit/icons/add-outline-28-icon.component';
import { AgreementsIconComponent } from '@kit/icons/agreements-icon.component';
import { ArchiveContentTypeIconComponent } from '@kit/icons/archive-content-type-icon.component';
import { ArrowCameraOutline24IconComponent } from '@kit/icons/arrow-camera-outline-24-icon.component';
import { ArrowDownload24IconComponent } from '@kit/icons/arrow-download-24-icon.component';
import { ArrowLeftIconComponent } from '@kit/icons/arrow-left-icon.component';
import { ArrowLeftOutline24IconComponent } from '@kit/icons/arrow-left-outline-24-icon.component';
import { ArrowRightOutline24IconComponent } from '@kit/icons/arrow-right-outline-24-icon.component';
import { ArrowTriangleDownIconComponent } from '@kit/icons/arrow-triangle-down-icon.component';
import { AssignIssue24IconComponent } from '@kit/icons/assign-issue-24-icon.component';
import { Asterisk24IconComponent } from '@kit/icons/asterisk-24-icon.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import { AttachIconComponent } from '@kit/icons/attach-icon.component';
import { AudioContentTypeIconComponent } from '@kit/icons/audio-content-type-icon.component';
import { AvatarIconComponent } from '@kit/icons/avatar-icon.component';
import { Bookmark24IconComponent } from '@kit/icons/bookmark-24-icon.component';
import { BoxEdit24IconComponent } from '@kit/icons/box-edit-24-icon.component';
import { CalendarIconComponent } from '@kit/icons/calendar-icon.component';
import { CameraAddOutline28IconComponent } from '@kit/icons/camera-add-outline-28-icon.component';
import { CameraOutline24IconComponent } from '@kit/icons/camera-outline-24-icon.component';
import { Cancel16IconComponent } from '@kit/icons/cancel-16-icon.component';
import { CancelCircle16IconComponent } from '@kit/icons/cancel-circle-16-icon.component';
import { CancelOutline24IconComponent } from '@kit/icons/cancel-outline-24-icon.component';
import { CheckCircleOn24IconComponent } from '@kit/icons/check-circle-on-24-icon.component';
import { CheckboxAllChecked24IconComponent } from '@kit/icons/checkbox-all-checked-24-icon.component';
import { CheckboxAllIndeterminate24IconComponent } from '@kit/icons/checkbox-all-indeterminate-24-icon.component';
import { CheckboxAllUnchecked24IconComponent } from '@kit/icons/checkbox-all-unchecked-24-icon.component';
import { CheckboxCheckedIconComponent } from '@kit/icons/checkbox-checked-icon.component';
import { CheckboxEmptyIconComponent } from '@kit/icons/checkbox-empty-icon.component';
import { ChevronDownIconComponent } from '@kit/icons/chevron-down-icon.component';
import { ClientsIconComponent } from '@kit/icons/clients-icon.component';
import { ClockOutlineIconComponent } from '@kit/icons/clock-outline-icon.component';
import { CloudCheck24IconComponent } from '@kit/icons/cloud-check-24-icon.component';
import { CloudCheckError24IconComponent } from '@kit/icons/cloud-check-error-24-icon.component';
import { CloudWarning24IconComponent } from '@kit/icons/cloud-warning-24-icon.component';
import { CommentMention24IconComponent } from '@kit/icons/comment-mention-24-icon.component';
import { ContactCard24IconComponent } from '@kit/icons/contact-card-24-icon.component';
import { CopyOutline24IconComponent } from '@kit/icons/copy-outline-24-icon.component';
import { DeleteOutline24IconComponent } from '@kit/icons/delete-outline-24-icon.component';
import { DocumentAddOutline24IconComponent } from '@kit/icons/document-add-outline-24-icon.component';
import { DocumentContentTypeIconComponent } from '@kit/icons/document-content-type-icon.component';
import { DoneCircle16IconComponent } from '@kit/icons/done-circle-16-icon.component';
import { DoneOutline24IconComponent } from '@kit/icons/done-outline-24-icon.component';
import { DoorArrowLeftOutline24IconComponent } from '@kit/icons/door-arrow-left-outline-24-icon.component';
import { DoorArrowRight24IconComponent } from '@kit/icons/door-arrow-right-24-icon.component';
import { DotIndicatorIconComponent } from '@kit/icons/dot-indicator-icon.component';
import { DragHandleDots16IconComponent } from '@kit/icons/drag-handle-dots-16-icon.component';
import { Dropdown16IconComponent } from '@kit/icons/dropdown-16-icon.component';
import { EquipmentOutline24IconComponent } from '@kit/icons/equipment-outline-24-icon.component';
import { EquipmentsIconComponent } from '@kit/icons/equipments-icon.component';
import { ErrorCircle12IconComponent } from '@kit/icons/error-circle-12-icon.component';
import { ErrorCircle16IconComponent } from '@kit/icons/error-circle-16-icon.component';
import { ErrorCircle24IconComponent } from '@kit/icons/error-circle-24-icon.component';
import { ErrorCircleOutline16IconComponent } from '@kit/icons/error-circle-outline-16-icon.component';
import { ErrorSquare24IconComponent } from '@kit/icons/error-square-24-icon.component';
import { ErrorSuccess24IconComponent } from '@kit/icons/error-success-24-icon.component';
import { ExcelContentTypeIconComponent } from '@kit/icons/excel-content-type-icon.component';
import { ExternalLinkOutline24IconComponent } from '@kit/icons/external-link-outline-24-icon.component';
import { Favorite24IconComponent } from '@kit/icons/favorite-24-icon.component';
import { FavoriteOutlineIconComponent } from '@kit/icons/favorite-outline-icon.component';
import { FileContentTypeIconComponent } from '@kit/icons/file-content-type-icon.component';
import { Filter24IconComponent } from '@kit/icons/filter-24-icon.component';
import { FilterFunnel24IconComponent } from '@kit/icons/filter-funnel-24-icon.component';
import { FineEmojiGrayIconComponent } from '@kit/icons/fine-emoji-gray-icon.component';
import { FineEmojiIconComponent } from '@kit/icons/fine-emoji-icon.component';
import { Flash24IconComponent } from '@kit/icons/flash-24-icon.component';
import { FlashDisabled24IconComponent } from '@kit/icons/flash-disabled-24-icon.component';
import { Folder24IconComponent } from '@kit/icons/folder-24-icon.component';
import { GearOutlineIconComponent } from '@kit/icons/gear-outline-icon.component';
import { GreatEmojiGrayIconComponent } from '@kit/icons/great-emoji-gray-icon.component';
import { GreatEmojiIconComponent } from '@kit/icons/great-emoji-icon.component';
import { HandIconComponent } from '@kit/icons/hand-icon.component';
import { HandOutlineIconComponent } from '@kit/icons/hand-outline-icon.component';
import { Hourglass24IconComponent } from '@kit/icons/hourglass-24-icon.component';
import { ImageContentTypeIconComponent } from '@kit/icons/image-content-type-icon.component';
import { ImageFilterOutline24IconComponent } from '@kit/icons/image-filter-outline-24-icon.component';
import { InfoCircleIconComponent } from '@kit/icons/info-circle-icon.component';
import { InfoFilled16IconComponent } from '@kit/icons/info-filled-16-icon.component';
import { IssuesIconComponent } from '@kit/icons/issues-icon.component';
import { KnowledgeBaseIconComponent } from '@kit/icons/knowledge-base-icon.component';
import { Link24IconComponent } from '@kit/icons/link-24-icon.component';
import { List24IconComponent } from '@kit/icons/list-24-icon.component';
import { ListAddOutline24IconComponent } from '@kit/icons/list-add-outline-24-icon.component';
import { ListBulletSquareOutlineIconComponent } from '@kit/icons/list-bullet-square-outline-icon.component';
import { ListCheckOutline24IconComponent } from '@kit/icons/list-check-outline-24-icon.component';
import { LockIconComponent } from '@kit/icons/lock-icon.component';
import { MailOpen24IconComponent } from '@kit/icons/mail-open-24-icon.component';
import { MailOutline24IconComponent } from '@kit/icons/mail-outline-24-icon.component';
import { MailUnread24IconComponent } from '@kit/icons/mail-unread-24-icon.component';
import { MaintenanceEntitiesIconComponent } from '@kit/icons/maintenance-entities-icon.component';
import { MappinViewfinder24IconComponent } from '@kit/icons/mappin-viewfinder-24-icon.component';
import { MenuOutline28IconComponent } from '@kit/icons/menu-outline-28-icon.component';
import { Message24IconComponent } from '@kit/icons/message-24-icon.component';
import { MessagesOutline24IconComponent } from '@kit/icons/messages-outline-24-icon.component';
import { MoreVerticalIconComponent } from '@kit/icons/more-vertical-icon.component';
import { NewIconComponent } from '@kit/icons/new-icon.component';
import { Nfc24IconComponent } from '@kit/icons/nfc-24-icon.component';
import { NotificationOutline28IconComponent } from '@kit/icons/notification-outline-28-icon.component';
import { ObjectOutline24IconComponent } from '@kit/icons/object-outline-24-icon.component';
import { PaymentCardOutline24IconComponent } from '@kit/icons/payment-card-outline-24-icon.component';
import { PdfContentTypeIconComponent } from '@kit/icons/pdf-content-type-icon.component';
import { PenOutline24IconComponent } from '@kit/icons/pen-outline-24-icon.component';
import { Phone24IconComponent } from '@kit/icons/phone-24-icon.component';
import { PlaceIconComponent } from '@kit/icons/place-icon.component';
import { PlaceOutline24IconComponent } from '@kit/icons/place-outline-24-icon.component';
import { PowerPointContentTypeIconComponent } from '@kit/icons/power-point-content-type-icon.component';
import { QrCode24IconComponent } from '@kit/icons/qr-code-24-icon.component';
import { QrCodeOutline28IconComponent } from '@kit/icons/qr-code-outline-28-icon.component';
import { Refresh24IconComponent } from '@kit/icons/refresh-24-icon.component';
import { RefreshOutline24IconComponent } from '@kit/icons/refresh-outline-24-icon.component';
import { RemindAboutDeadline24IconComponent } from '@kit/icons/remind-about-deadline-24-icon.component';
import { RepeatOutline24IconComponent } from '@kit/icons/repeat-outline-24-icon.component';
import { RequestOutline24IconComponent } from '@kit/icons/request-outline-24-icon.component';
import { SadEmojiGrayIconComponent } from '@kit/icons/sad-emoji-gray-icon.component';
import { SadEmojiIconComponent } from '@kit/icons/sad-emoji-icon.component';
import { ScanQrNfcOutline24IconComponent } from '@kit/icons/scan-qr-nfc-outline-24-icon.component';
import { Search24IconComponent } from '@kit/icons/search-24-icon.component';
import { SearchOutline28IconComponent } from '@kit/icons/search-outline-28-icon.component';
import { SearchOutlineIconComponent } from '@kit/icons/search-outline-icon.component';
import { SelectionPlusBold24IconComponent } from '@kit/icons/selection-plus-bold-24-icon.component';
import { SelectionPlusDuotone24IconComponent } from '@kit/icons/selection-plus-duotone-24-icon.component';
import { SendPlaneIconComponent } from '@kit/icons/send-plane-icon.component';
import { ServicePeriod24IconComponent } from '@kit/icons/service-period-24-icon.component';
import { ShareExternal24IconComponent } from '@kit/icons/share-external-24-icon.component';
import { SortOutline24IconComponent } from '@kit/icons/sort-outline-24-icon.component';
import { StockIconComponent } from '@kit/icons/stock-icon.component';
import { SvgContentTypeIconComponent } from '@kit/icons/svg-content-type-icon.component';
import { SwapHorizontal24IconComponent } from '@kit/icons/swap-horizontal-24-icon.component';
import { UnassignIssue24IconComponent } from '@kit/icons/unassign-issue-24-icon.component';
import { UpdateAssignee24IconComponent } from '@kit/icons/update-assignee-24-icon.component';
import { Users3OutlineIconComponent } from '@kit/icons/users-3-outline-icon.component';
import { UsersIconComponent } from '@kit/icons/users-icon.component';
import { UsersOutlineIconComponent } from '@kit/icons/users-outline-icon.component';
import { VideoContentTypeIconComponent } from '@kit/icons/video-content-type-icon.component';
import { ViewOff16IconComponent } from '@kit/icons/view-off-16-icon.component';
import { ViewOutline16IconComponent } from '@kit/icons/view-outline-16-icon.component';
import { WarningTriangleOutline24IconComponent } from '@kit/icons/warning-triangle-outline-24-icon.component';
import { WordContentTypeIconComponent } from '@kit/icons/word-content-type-icon.component';
import { WriteOutline24IconComponent } from '@kit/icons/write-outline-24-icon.component';

/** For the component library only: importing this list loads every icon. */
export const ALL_ICONS: Type<BaseIconComponent>[] = [
  Add24IconComponent,
  AddContactComment24IconComponent,
  AddEmployeeComment24IconComponent,
  AddOutline24IconComponent,
  AddOutline28IconComponent,
  AgreementsIconComponent,
  ArchiveContentTypeIconComponent,
  ArrowCameraOutline24IconComponent,
  ArrowDownload24IconComponent,
  ArrowLeftIconComponent,
  ArrowLeftOutline24IconComponent,
  ArrowRightOutline24IconComponent,
  ArrowTriangleDownIconComponent,
  AssignIssue24IconComponent,
  Asterisk24IconComponent,
  Asterisk8IconComponent,
  AttachIconComponent,
  AudioContentTypeIconComponent,
  AvatarIconComponent,
  Bookmark24IconComponent,
  BoxEdit24IconComponent,
  CalendarIconComponent,
  CameraAddOutline28IconComponent,
  CameraOutline24IconComponent,
  Cancel16IconComponent,
  CancelCircle16IconComponent,
  CancelOutline24IconComponent,
  CheckCircleOn24IconComponent,
  CheckboxAllChecked24IconComponent,
  CheckboxAllIndeterminate24IconComponent,
  CheckboxAllUnchecked24IconComponent,
  CheckboxCheckedIconComponent,
  CheckboxEmptyIconComponent,
  ChevronDownIconComponent,
  ClientsIconComponent,
  ClockOutlineIconComponent,
  CloudCheck24IconComponent,
  CloudCheckError24IconComponent,
  CloudWarning24IconComponent,
  CommentMention24IconComponent,
  ContactCard24IconComponent,
  CopyOutline24IconComponent,
  DeleteOutline24IconComponent,
  DocumentAddOutline24IconComponent,
  DocumentContentTypeIconComponent,
  DoneCircle16IconComponent,
  DoneOutline24IconComponent,
  DoorArrowLeftOutline24IconComponent,
  DoorArrowRight24IconComponent,
  DotIndicatorIconComponent,
  DragHandleDots16IconComponent,
  Dropdown16IconComponent,
  EquipmentOutline24IconComponent,
  EquipmentsIconComponent,
  ErrorCircle12IconComponent,
  ErrorCircle16IconComponent,
  ErrorCircle24IconComponent,
  ErrorCircleOutline16IconComponent,
  ErrorSquare24IconComponent,
  ErrorSuccess24IconComponent,
  ExcelContentTypeIconComponent,
  ExternalLinkOutline24IconComponent,
  Favorite24IconComponent,
  FavoriteOutlineIconComponent,
  FileContentTypeIconComponent,
  Filter24IconComponent,
  FilterFunnel24IconComponent,
  FineEmojiGrayIconComponent,
  FineEmojiIconComponent,
  Flash24IconComponent,
  FlashDisabled24IconComponent,
  Folder24IconComponent,
  GearOutlineIconComponent,
  GreatEmojiGrayIconComponent,
  GreatEmojiIconComponent,
  HandIconComponent,
  HandOutlineIconComponent,
  Hourglass24IconComponent,
  ImageContentTypeIconComponent,
  ImageFilterOutline24IconComponent,
  InfoCircleIconComponent,
  InfoFilled16IconComponent,
  IssuesIconComponent,
  KnowledgeBaseIconComponent,
  Link24IconComponent,
  List24IconComponent,
  ListAddOutline24IconComponent,
  ListBulletSquareOutlineIconComponent,
  ListCheckOutline24IconComponent,
  LockIconComponent,
  MailOpen24IconComponent,
  MailOutline24IconComponent,
  MailUnread24IconComponent,
  MaintenanceEntitiesIconComponent,
  MappinViewfinder24IconComponent,
  MenuOutline28IconComponent,
  Message24IconComponent,
  MessagesOutline24IconComponent,
  MoreVerticalIconComponent,
  NewIconComponent,
  Nfc24IconComponent,
  NotificationOutline28IconComponent,
  ObjectOutline24IconComponent,
  PaymentCardOutline24IconComponent,
  PdfContentTypeIconComponent,
  PenOutline24IconComponent,
  Phone24IconComponent,
  PlaceIconComponent,
  PlaceOutline24IconComponent,
  PowerPointContentTypeIconComponent,
  QrCode24IconComponent,
  QrCodeOutline28IconComponent,
  Refresh24IconComponent,
  RefreshOutline24IconComponent,
  RemindAboutDeadline24IconComponent,
  RepeatOutline24IconComponent,
  RequestOutline24IconComponent,
  SadEmojiGrayIconComponent,
  SadEmojiIconComponent,
  ScanQrNfcOutline24IconComponent,
  Search24IconComponent,
  SearchOutline28IconComponent,
  SearchOutlineIconComponent,
  SelectionPlusBold24IconComponent,
  SelectionPlusDuotone24IconComponent,
  SendPlaneIconComponent,
  ServicePeriod24IconComponent,
  ShareExternal24IconComponent,
  SortOutline24IconComponent,
  StockIconComponent,
  SvgContentTypeIconComponent,
  SwapHorizontal24IconComponent,
  UnassignIssue24IconComponent,
  UpdateAssignee24IconComponent,
  Users3OutlineIconComponent,
  UsersIconComponent,
  UsersOutlineIconComponent,
  VideoContentTypeIconComponent,
  ViewOff16IconComponent,
  ViewOutline16IconComponent,
  WarningTriangleOutline24IconComponent,
  WordContentTypeIconComponent,
  WriteOutline24IconComponent,
];
