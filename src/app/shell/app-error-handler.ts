import { type ErrorHandler, Injectable } from '@angular/core';

/** Takes every failure that nobody else handled; the app goes on. */
@Injectable()
export class AppErrorHandler implements ErrorHandler {
  handleError(error: unknown): void {
    console.error('Application error occured: ', error);
  }
}
