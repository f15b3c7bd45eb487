import type { AttachmentUpload } from '@kit/attachments/attachment-upload';

export interface MultipartData {
  resourceName?: string;
  resource?: Record<string, unknown>;
  attachments: AttachmentUpload[];
}

type ReadFile = (attachment: AttachmentUpload) => Promise<Blob>;

/** Builds the form in which the server takes a record together with its files. */
export async function toMultipartForm(data: MultipartData, readFile: ReadFile): Promise<FormData> {
  const { resourceName = '', resource, attachments } = data;
  const form = new FormData();
  if (resource) appendValue(form, resourceName, resource);

  const files = await Promise.all(attachments.map(readFile));
  const attachmentsName = resourceName ? `${resourceName}[attachments]` : 'attachments';
  attachments.forEach(({ fileInfo, description = '', is_public = false }, index) => {
    const prefix = `${attachmentsName}[${index}]`;
    form.append(`${prefix}[attachment]`, files[index], fileInfo.name);
    form.append(`${prefix}[description]`, description);
    form.append(`${prefix}[is_public]`, String(is_public));
  });
  return form;
}

function appendValue(form: FormData, name: string, value: unknown): void {
  if (Array.isArray(value)) {
    value.forEach((item) => appendValue(form, `${name}[]`, item));
  } else if (value instanceof Blob) {
    form.append(name, value);
  } else if (typeof value === 'object' && value !== null) {
    Object.entries(value).forEach(([key, entry]) => appendValue(form, name ? `${name}[${key}]` : key, entry));
  } else if (value != null) {
    form.append(name, `${value as string | number | boolean}`);
  }
}
