import type { AttachmentUpload, AttachmentUploadOptions, FileInfo } from '@kit/attachments/attachment-upload';
import type { HttpClientResult } from '@kit/http/http-client-result';
import type { KitAttachmentsService } from '@kit/tokens';

const PIXEL_SIZE = { width: 640, height: 480 };

/** Draws a picture with a text and colour of its own. */
export function examplePhoto(text: string, hue: number): string {
  const { width, height } = PIXEL_SIZE;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">
    <rect width="100%" height="100%" fill="hsl(${hue} 45% 62%)"/>
    <circle cx="470" cy="140" r="60" fill="hsl(${hue} 80% 88%)"/>
    <path d="M0 400 200 210 350 340 460 260 640 420V480H0Z" fill="hsl(${hue} 45% 38%)"/>
    <text x="40" y="110" font-family="sans-serif" font-size="90" fill="white">${text}</text></svg>`;
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}

export function exampleFile(name: string, changes: Partial<FileInfo> = {}): AttachmentUpload {
  const type = name.endsWith('.jpg') ? 'image/jpeg' : 'application/pdf';
  return {
    fileInfo: {
      name,
      type,
      size: 248_000,
      isTooBig: false,
      previewUrl: '',
      optimizedBlob: null,
      fileInstance: null,
      ...changes,
    },
  };
}

/** An upload that takes time and can fail: each one sends a request to the page's own server. */
export class ExampleUploads implements KitAttachmentsService {
  private lastId = 0;

  async uploadAttachment(
    { fileInfo }: AttachmentUpload,
    { signal }: AttachmentUploadOptions,
  ): Promise<HttpClientResult<{ id: number }>> {
    const envelope = { context: {}, isNewHttpClientService: true } as const;
    try {
      await new Promise((resolve) => setTimeout(resolve, 700));
      await fetch(`${document.baseURI}?upload=${encodeURIComponent(fileInfo.name)}`, {
        method: 'HEAD',
        cache: 'no-store',
        signal,
      });
      return { ...envelope, success: true, status: 201, data: { id: ++this.lastId } };
    } catch {
      return { ...envelope, success: false, status: 0, data: null };
    }
  }
}
