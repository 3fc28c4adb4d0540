import { Injectable } from '@angular/core';
import { Camera, CameraResultType, CameraSource } from '@capacitor/camera';

const LONGEST_SIDE = 640;

/** The phone's camera and picture gallery. */
@Injectable({ providedIn: 'root' })
export class CameraDevice {
  /** Resolves with the picture as a data address; rejects when the buyer changes his mind. */
  async takePicture(from: 'gallery' | 'camera'): Promise<string> {
    const { dataUrl } = await Camera.getPhoto({
      source: from === 'gallery' ? CameraSource.Photos : CameraSource.Camera,
      resultType: CameraResultType.DataUrl,
      quality: 100,
      width: LONGEST_SIDE,
      height: LONGEST_SIDE,
      allowEditing: false,
      saveToGallery: false,
    });
    if (!dataUrl) {
      throw new Error('no picture');
    }
    return dataUrl;
  }
}
