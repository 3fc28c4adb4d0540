/*
 * Pins down how a profile form and the backend's records are merged before a save.
 * `getSaveInfoPayload` turns the form into backend fields, `withNews` takes over changes made
 * elsewhere, `leaveOpen` restores unanswered questions, and `withNewChildren` merges the lists of
 * children. The cases build small literal records and compare the merged result, so no backend or
 * Angular test bed is needed.
 */
import type { BuyerInfo } from '../../backend/types/buyer';
import { ProfileCommonService } from '../../core/buyer/profile-common.service';
import { getSaveInfoPayload, leaveOpen, withNewChildren, withNews } from './buyer-update';

const LEV = { child1_name: 'Лев', child1_birth_date: '2018-09-03', child1_gender: 'male' };
const common = new ProfileCommonService();

it('sends a day without its time, and empties the fields of children that are gone', () => {
  const known = { phone: '79991234567', birth_date: '', ...LEV } as BuyerInfo;
  const info = { ...common.setInputData(known), birthDate: '1992-05-14T23:30:00' };
  // Only slot 1 has a child, so the fields of the other slots go out as null and not as missing
  // keys.
  expect(getSaveInfoPayload(info, known)).toMatchObject({
    ...LEV,
    birth_date: '1992-05-14',
    child2_name: null,
    child4_gender: null,
  });
  expect(getSaveInfoPayload({ ...info, birthDate: '', children: [] }, known)).toMatchObject({
    birth_date: '',
    child1_name: null,
  });
});

it('sends back what the form can’t show, each child in its place', () => {
  const hidden = { child1_name: 'Ян', child1_birth_date: null, child1_gender: 'male' };
  // A date that can't be read doesn't hide Ева from the form, while the missing date of Ян does
  // hide him.
  const eva = { child2_name: 'Ева', child2_birth_date: 'весной', child2_gender: 'female' };
  const known = { phone: '', birth_date: '0000-00-00', ...hidden, ...eva } as BuyerInfo;
  const info = { ...common.setInputData(known) };
  expect(info.birthDate).toBe('');
  // The empty date of the form yields no day, so the payload falls back to the known '0000-00-00'.
  expect(getSaveInfoPayload(info, known)).toMatchObject({ birth_date: '0000-00-00', ...hidden, ...eva });

  const lev = { name: 'Лев', birthDate: '2018-09-03', gender: 'male' as const };
  // Лев replaces Ева, the one child the form showed. Ян keeps slot 1, so Лев lands in slot 2 and
  // slot 3 becomes null.
  const changed = { ...info, birthDate: '1992-05-14', children: [lev] };
  expect(getSaveInfoPayload(changed, known)).toMatchObject({
    ...hidden,
    birth_date: '1992-05-14',
    child2_name: 'Лев',
    child3_name: null,
  });
});

it('keeps what has changed elsewhere while the form was open', () => {
  const opened = { name: 'Анна', surname: 'Смирнова', email: '' };
  const fresh = { ...opened, name: 'Аня', surname: 'Петрова' };
  const save = (changes: object, sent?: object) => {
    const payloads = [{ ...opened, ...changes }, opened, fresh, sent];
    return withNews(...(payloads as Parameters<typeof withNews>));
  };
  // The surname still equals what the form opened with, so the fresh 'Петрова' wins; name and
  // email were rewritten here and stay.
  expect(save({ name: 'Анюта', email: 'a@b.ru' })).toEqual({ ...fresh, name: 'Анюта', email: 'a@b.ru' });
  // The name that his last try has changed, though its answer was lost.
  expect(save({}, { name: 'Аня' })).toMatchObject({ name: 'Анна', surname: 'Петрова' });
});

it('answers no question for the buyer that he hasn’t been asked', () => {
  // A null in `received` is a question without an answer; `before` holds the same record after the
  // form has turned null into '' or false.
  const received = { surname: null, email: 'a@b.ru', is_refused_receive_messages: null };
  const before = {
    ...{ surname: '', email: 'a@b.ru', gender: null },
    ...{ is_refused_receive_messages: false, is_agreed_receive_electronic_receipt: false },
  };
  const save = (changes: object) => {
    const [payload, known] = [{ ...before, ...changes }, { received }];
    return leaveOpen(...([payload, before, known] as unknown as Parameters<typeof leaveOpen>));
  };
  // The untouched surname and switch go back to null. `gender` and the receipts switch become
  // undefined, which `toEqual` treats like a missing key.
  expect(save({ email: '' })).toEqual({ ...received, email: '' });
  expect(save({ surname: 'Ли', is_refused_receive_messages: true })).toEqual({
    ...received,
    surname: 'Ли',
    is_refused_receive_messages: true,
  });
});

describe('children of two phones', () => {
  /** "Лев 1" was born on the first, "Лев 1f" is a girl. */
  const list = (text: string) =>
    (text.match(/\S+ \d\w?/g) ?? []).map((child) => {
      const [name = '', day = ''] = child.split(' ');
      const gender = day.endsWith('f') ? ('female' as const) : ('male' as const);
      // Only the first character of `day` is the date: 'Ян 1f' gives 2018-09-01 and a girl. An
      // empty text has no match and gives an empty list.
      return { name, birthDate: `2018-09-0${day[0]}`, gender };
    });

  // In the second row Лев was there at opening and is gone from `fresh`, so he was deleted
  // elsewhere and stays away; Пётр is new in the form and is added.
  it.each([
    { opened: '', shown: 'Пётр 2', fresh: 'Лев 1', saved: 'Лев 1, Пётр 2' },
    { opened: 'Лев 1', shown: 'Лев 1, Пётр 2', fresh: '', saved: 'Пётр 2' },
    { opened: 'Лев 1', shown: '', fresh: 'Лев 1, Ева 3', saved: 'Ева 3' },
    { opened: '', shown: 'лев 1', fresh: 'Лев 1', saved: 'лев 1' },
    { opened: '', shown: 'Лев 2', fresh: 'Лев 1', saved: 'Лев 1, Лев 2' },
    { opened: 'Ян 1', shown: 'Ян 1f', fresh: 'Ян 1, Ева 3', saved: 'Ян 1f, Ева 3' },
    { opened: 'Ян 1', shown: 'Ян 1', fresh: 'Ян 1f', saved: 'Ян 1f' },
    // What an earlier try with a lost answer has saved, he has taken back since.
    { opened: '', sent: 'Пётр 2', shown: '', fresh: 'Пётр 2, Ева 3', saved: 'Ева 3' },
    { opened: 'Лев 1', sent: '', shown: 'Лев 1', fresh: '', saved: 'Лев 1' },
  ])('$opened → $shown, elsewhere $fresh: $saved', ({ opened, shown, fresh, sent, saved }) => {
    // A row without `sent` must pass undefined, so that the parameter falls back to `opened`; an
    // empty text means a try that sent no children.
    expect(
      withNewChildren(list(shown), list(opened), list(fresh), sent === undefined ? sent : list(sent)),
    ).toEqual(list(saved));
  });
});
