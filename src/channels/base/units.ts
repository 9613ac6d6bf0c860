import type { ImageUnit } from '../../core/channel/Channel';

/*
 * Services that only few platforms have. A channel gives its own subclass; these are what callers can rely on.
 */

export class BaseVideo {
  createVideo(_options?: object): object | null {
    return null;
  }
  clear(): void {}
}

export class BaseImage implements ImageUnit {
  async saveImageToPhotosAlbumAsync(
    _filePath: string,
    _onSuccess?: () => void,
    _onFail?: (error: unknown) => void,
    _onComplete?: () => void,
  ): Promise<unknown> {
    return undefined;
  }
  /** @others */
  async saveRemoteImageToPhotosAlbum(_url: string): Promise<unknown> {
    return undefined;
  }
}

/** @others */
export class BaseCloud {
  /** The address of a picture of the code. */
  async getQrCodeUrl(_scene: string, _width?: number): Promise<unknown> {
    return undefined;
  }
}

/** @others */
export class BaseGameLive {
  operateGameLive(_options?: object): unknown {
    return undefined;
  }
  onGameLiveStatusChange(_listener: (state: unknown) => void): void {}
  offGameLiveStatusChange(): void {}
}

/** Voice messages. @others */
export class BaseRecord {
  startRecord(_onStop?: (file: unknown) => void, _onError?: (error: unknown) => void): void {}
  stopRecord(): void {}
}

export class BaseUploadFile {
  uploadFile(_file: object): void {}
}
