/*
 * Creates the page's one widget manager and publishes its methods on ecom().widget, as a side
 * effect of the import. The arrow functions work detached from that object.
 */
import { ecom } from './core/ecom';
import { WidgetsManagerService } from './core/widgets-manager.service';

const manager = new WidgetsManagerService();

ecom().widget = {
  show: (...args) => manager.showWidget(...args),
  close: (...args) => manager.closeWidget(...args),
  closeAll: () => manager.closeAllWidgets(),
  preview: (...args) => manager.previewWidget(...args),
  manualPreview: (...args) => manager.manualPreviewWidget(...args),
  getPreviewImage: (...args) => manager.getWidgetPreviewImage(...args),
  embed: (...args) => manager.embedWidget(...args),
};
