/*
 * Starts the Angular app from its root component and configuration; a failed start is logged to
 * the console.
 */
import { bootstrapApplication } from '@angular/platform-browser';
import { appConfig } from './app/app.config';
// Offers its functions to the page.
import './app/core/image-resizer';
import { AppRootComponent } from './app/shell/app-root/app-root.component';

bootstrapApplication(AppRootComponent, appConfig).catch((error: unknown) => console.error(error));
