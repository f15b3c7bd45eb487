import { Agreement } from './agreement.entity';
import {
  AsyncAction,
  ChecklistItemCheckAction,
  CommentCreateAction,
  IssueParameterEditAction,
  IssueStatusChangeAction,
  TimeEntryCreateAction,
} from './async-action.entity';
import { ContactOwnerLinkEntity } from './contact-owner-link.entity';
import { ContactEntity } from './contact.entity';
import { DirectoryDownload } from './directory-download.entity';
import { Directory } from './directory.entity';
import { Equipment } from './equipment.entity';
import { HistoryEvent } from './history-event.entity';
import { IssueAssignee } from './issue-assignee.entity';
import { IssueService } from './issue-service.entity';
import { IssueUse } from './issue-use.entity';
import { Issue } from './issue.entity';
import { LoadedList } from './loaded-list.entity';
import { MaterialAssetsDocumentEquipment } from './material-assets-document-equipment.entity';
import { MaterialAssetsDocumentItem } from './material-assets-document-item.entity';
import { MaterialAssetsDocument } from './material-assets-document.entity';
import { ServicePeriod } from './service-period.entity';
import { StatusTransitionForm } from './status-transition-form.entity';
import { TimeEntry } from './time-entry.entity';
import { WarehouseEquipment } from './warehouse-equipment.entity';
import { WarehouseRemainderItem } from './warehouse-remainder-item.entity';
import { Warehouse } from './warehouse.entity';

export const ENTITIES = [
  Issue,
  HistoryEvent,
  TimeEntry,
  AsyncAction,
  CommentCreateAction,
  ChecklistItemCheckAction,
  TimeEntryCreateAction,
  IssueParameterEditAction,
  IssueService,
  StatusTransitionForm,
  IssueStatusChangeAction,
  IssueAssignee,
  Equipment,
  Agreement,
  ServicePeriod,
  Directory,
  ContactEntity,
  ContactOwnerLinkEntity,
  Warehouse,
  WarehouseRemainderItem,
  WarehouseEquipment,
  MaterialAssetsDocument,
  MaterialAssetsDocumentItem,
  MaterialAssetsDocumentEquipment,
  LoadedList,
  DirectoryDownload,
  IssueUse,
];
