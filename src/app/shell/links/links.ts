import { DESK_PARAMETER } from '../../ordering/table/table-link.service';

/** The table of the page's own address (`search`) counts when the route names none. */
export function getQrUrlDeskParam(routeValue: string | null, search: string): string | undefined {
  const item = search
    .slice(1)
    .split('&')
    .find((piece) => piece.includes(`${DESK_PARAMETER}=`));
  return routeValue || item?.split('=')[1];
}

/** Where a link leads in the app: its hash address when it has one, as the web build's own links do. */
export function pathInApp({ hash, pathname }: URL): string {
  return hash.startsWith('#/') ? hash.slice(1) : pathname;
}
