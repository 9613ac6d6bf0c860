/*
 * Saves pictures to the player's photo album. A local file goes straight to the platform; a remote
 * one is downloaded first, and its temporary path then takes the same way.
 */
import { asked } from '../../host/native/weChat';
import { BaseImage } from '../base/units';
import { weChat } from './platform';

export class WXImage extends BaseImage {
  private readonly wx = weChat();

  override async saveImageToPhotosAlbumAsync(
    filePath: string,
    success?: () => void,
    fail?: (error: unknown) => void,
    complete?: () => void,
  ): Promise<unknown> {
    // Without the platform function this resolves to undefined, and none of the callbacks runs.
    return this.wx.saveImageToPhotosAlbum?.({ filePath, success, fail, complete });
  }

  /** A failed download is the result. */
  override async saveRemoteImageToPhotosAlbum(url: string): Promise<unknown> {
    const download = asked<{ tempFilePath: string }>((answer) => this.wx.downloadFile({ url, ...answer }));
    // Both handlers stand in one `then`, so only a download error becomes the result; a rejection
    // from the saving still reaches the caller.
    return download.then(
      ({ tempFilePath }) => this.saveImageToPhotosAlbumAsync(tempFilePath),
      (error) => error,
    );
  }
}
