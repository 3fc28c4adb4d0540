/*
 * Opens the whole status sheet with a stubbed environment and checks what the buyer reads. `open`
 * selects the brand, sets the three inputs and returns the rendered element. The tests cover the
 * ladder the app works out, the backend's own page under each look, and the choice between the
 * two.
 */
import { TestBed } from '@angular/core/testing';
import { EDITIONS, type EditionName } from '../../../editions/editions';
import type { GroupTransitions, StatusData } from '../../backend/types/loyalty';
import { NavService } from '../../core/nav/nav.service';
import { pageGlobals } from '../../platform/page-globals';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { ProfileStatusModal } from './profile-status.modal';

async function open(
  statusData: GroupTransitions,
  statusDataInfo: Partial<StatusData> = {},
  brand?: EditionName,
): Promise<HTMLElement> {
  // Set before the sheet is created, so that it is drawn for this brand. Without a brand the id
  // becomes undefined, which also clears what an earlier test has left.
  pageGlobals.ORGANIZATION_ID = brand && EDITIONS[brand].ids[0];
  TestBed.configureTestingModule({
    providers: [
      { provide: ModalCtrlService, useValue: {} },
      { provide: NavService, useValue: {} },
      {
        provide: VariablesStateService,
        useValue: { getVariable: (key: string) => (key === 'group.title' ? 'О статусах' : '') },
      },
    ],
  });
  const sheet = TestBed.createComponent(ProfileStatusModal);
  sheet.componentRef.setInput('statusData', statusData);
  sheet.componentRef.setInput('statusDataInfo', statusDataInfo);
  sheet.componentRef.setInput('currentGroup', '7% Друг');
  await sheet.whenStable();
  return sheet.nativeElement;
}

/**
 * There is no `data` in the leftover, which the service reads as "0 руб." still to be saved up,
 * not as an unknown amount.
 */
const TO_KEEP = { leftover_data: { leftover: { days_till_transition_ability: 3 } } };

it('tells what the highest status asks for', async () => {
  // Both directions get the same record. The text for the highest status is written after the
  // upward transition has been read, so it replaces "0 руб." there, while the downward one keeps
  // it.
  const sheet = await open({
    max_level_achieved: true,
    transition_up: [TO_KEEP],
    transition_down: [TO_KEEP],
  });
  expect(sheet.querySelector('.neighbour-groups--next')?.textContent?.trim()).toBe('Максимальный статус');
  expect(sheet.querySelector('.neighbour-groups--prev')?.textContent).toMatch(/0 руб\.\s+накопить до /);
  // Of the two texts below the ladder one is missing.
  expect(sheet.textContent).not.toContain('О статусах');
});

/**
 * The first CSS text ends right at its brace and the second ends in a line break, so the joined
 * text tests both a missing space between rules and a brace with nothing after it.
 */
const OWN_PAGE = {
  header_text: 'Наши статусы',
  chain_image_url: '/chain.png',
  additional_info_text: 'Навсегда',
  header_custom_css: 'h3 { color: red }',
  additional_info_custom_css: 'p { margin: 0 } b { top: 0 }\n',
};

it.each<[brand: EditionName | undefined, body: string]>([
  [undefined, 'kvr-default-profile-status-modal'],
  ['tillavo', 'kvr-tillavo-profile-status-modal'],
  ['ostravel', 'kvr-ostravel-profile-status-modal'],
])('%s shows the page the backend has made, its styles kept inside', async (brand, body) => {
  const sheet = await open({}, OWN_PAGE, brand);
  expect(sheet.textContent).toContain('Наши статусы');
  expect(sheet.textContent).not.toContain('7% Друг');
  expect(sheet.querySelector('.neighbour-groups')).toBeNull();
  // Each rule gets the tag in front. The space before `b` in the source stays, hence two spaces
  // there, and the last brace gets no tag because only white space follows it.
  expect(sheet.querySelector(`${body} > style`)?.textContent?.trim()).toBe(
    `${body} h3 { color: red } ${body} p { margin: 0 } ${body}  b { top: 0 }`,
  );
});

it('shows its own page when a part of the other is missing', async () => {
  const sheet = await open({}, { ...OWN_PAGE, chain_image_url: '' });
  expect(sheet.textContent).not.toContain('Наши статусы');
  expect(sheet.textContent).toContain('7% Друг');
});
