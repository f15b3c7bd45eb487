import { AddIssues1732621886171 } from './1732621886171-add-issues';
import { AddHistoryEvents1732802888447 } from './1732802888447-add-history-events';
import { AddAsyncActions1741940954490 } from './1741940954490-add-async-actions';
import { AddCommentCreateActions1741942369968 } from './1741942369968-add-comment-create-actions';
import { AddChecklistItemCheckActions1742368063275 } from './1742368063275-add-checklist-item-check-actions';
import { AddRepeatedFieldsToIssue1749193707349 } from './1749193707349-add-repeated-fields-to-issue';
import { AddTimeEntryCreateActions1749193941606 } from './1749193941606-add-time-entry-create-actions';
import { AddTimeEntry1749197620314 } from './1749197620314-add-time-entry';
import { AddIssueParameterEditActions1752571159323 } from './1752571159323-add-issue-parameter-edit-actions';
import { AddIssueFieldsToAsyncActions1755693120000 } from './1755693120000-add-issue-fields-to-async-actions';
import { MigrateIssueFieldsFromChildTables1755693121000 } from './1755693121000-migrate-issue-fields-from-child-tables';
import { RemoveIssueFieldsFromChildTables1755693122000 } from './1755693122000-remove-issue-fields-from-child-tables';
import { AddIssueServices1758110742508 } from './1758110742508-add-issue-services';
import { AddPreloadedStatuses1759324359304 } from './1759324359304-add-preloaded-statuses';
import { AddStatusChangeActions1759478072638 } from './1759478072638-add-status-change-actions';
import { AddIssueAssignees1759481683714 } from './1759481683714-add-issue-assignees';
import { MakeTimeEntryEmployeeNullable1765975775359 } from './1765975775359-make-time-entry-employee-nullable';
import { AddEquipments1766065567752 } from './1766065567752-add-equipments';
import { AddCardPropsToEquipment1769685909037 } from './1769685909037-add-card-props-to-equipment';
import { MoveIssueStatusAssigneeGroupIdToJson1770887780344 } from './1770887780344-move-issue-status-assignee-group-id-to-json';
import { AddAgreements1776262233607 } from './1776262233607-add-agreements';
import { AddServicePeriods1776262982026 } from './1776262982026-add-service-periods';
import { AddCompletionFieldsToChecklistItemCheckActions1778746556000 } from './1778746556000-add-completion-fields-to-checklist-item-check-actions';
import { AddDirectoryValueNamesToIssueParameterEditActions1779977510567 } from './1779977510567-add-directory-value-names-to-issue-parameter-edit-actions';
import { AddDirectories1781011468850 } from './1781011468850-add-directories';
import { AddErrorsToChecklistItemCheckActions1789484839379 } from './1789484839379-add-errors-to-checklist-item-check-actions';
import { AddWarehouses1791276742787 } from './1791276742787-add-warehouses';
import { AddWarehouseRemainderItems1791467208230 } from './1791467208230-add-warehouse-remainder-items';
import { AddWarehouseEquipments1791467381705 } from './1791467381705-add-warehouse-equipments';
import { AddMaterialAssetsDocuments1791899913920 } from './1791899913920-add-material-assets-documents';
import { AddContacts1793623072354 } from './1793623072354-add-contacts';
import { AddPublicForPartnerFields1794235580611 } from './1794235580611-add-public-for-partner-fields';
import { AddWarehouseToEquipments1795614621200 } from './1795614621200-add-warehouse-to-equipments';
import { AddLoadedLists1798010424820 } from './1798010424820-add-loaded-lists';
import { AddReplacesSentToAsyncActions1798012876000 } from './1798012876000-add-replaces-sent-to-async-actions';
import { AddDirectoryDownloads1798030267446 } from './1798030267446-add-directory-downloads';
import { AddIssueUses1798054614202 } from './1798054614202-add-issue-uses';
import { AddGapsToHistoryEvents1798078680412 } from './1798078680412-add-gaps-to-history-events';
import { AddOpenedParametersToStatusChangeActions1798143300000 } from './1798143300000-add-opened-parameters-to-status-change-actions';

/** In the order in which they run. */
export const MIGRATIONS = [
  AddIssues1732621886171,
  AddHistoryEvents1732802888447,
  AddAsyncActions1741940954490,
  AddCommentCreateActions1741942369968,
  AddChecklistItemCheckActions1742368063275,
  AddRepeatedFieldsToIssue1749193707349,
  AddTimeEntryCreateActions1749193941606,
  AddTimeEntry1749197620314,
  AddIssueParameterEditActions1752571159323,
  AddIssueFieldsToAsyncActions1755693120000,
  MigrateIssueFieldsFromChildTables1755693121000,
  RemoveIssueFieldsFromChildTables1755693122000,
  AddIssueServices1758110742508,
  AddPreloadedStatuses1759324359304,
  AddStatusChangeActions1759478072638,
  AddIssueAssignees1759481683714,
  MakeTimeEntryEmployeeNullable1765975775359,
  AddEquipments1766065567752,
  AddCardPropsToEquipment1769685909037,
  MoveIssueStatusAssigneeGroupIdToJson1770887780344,
  AddAgreements1776262233607,
  AddServicePeriods1776262982026,
  AddCompletionFieldsToChecklistItemCheckActions1778746556000,
  AddDirectoryValueNamesToIssueParameterEditActions1779977510567,
  AddDirectories1781011468850,
  AddErrorsToChecklistItemCheckActions1789484839379,
  AddWarehouses1791276742787,
  AddWarehouseRemainderItems1791467208230,
  AddWarehouseEquipments1791467381705,
  AddMaterialAssetsDocuments1791899913920,
  AddContacts1793623072354,
  AddPublicForPartnerFields1794235580611,
  AddWarehouseToEquipments1795614621200,
  AddLoadedLists1798010424820,
  AddReplacesSentToAsyncActions1798012876000,
  AddDirectoryDownloads1798030267446,
  AddIssueUses1798054614202,
  AddGapsToHistoryEvents1798078680412,
  AddOpenedParametersToStatusChangeActions1798143300000,
];
