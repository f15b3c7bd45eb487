import type { Jodit } from 'jodit';

/**
 * Between a formatted part and the cursor the editor overlooks spaces, and would delete a letter of the part in their
 * place.
 */
export function deleteSingleSpaces(editor: Jodit): void {
  editor.e.on('backSpaceBeforeCases', (isBackspace: boolean, cursor: Text) => {
    const beside = isBackspace ? cursor.previousSibling : cursor.nextSibling;
    if (!(beside instanceof Text)) return false;
    const spaces = beside.data.replaceAll('\uFEFF', '');
    if (!spaces || spaces.trim()) return false;
    beside.data = spaces.slice(1);
    editor.s.setCursorBefore(cursor);
    editor.synchronizeValues();
    return true;
  });
}
