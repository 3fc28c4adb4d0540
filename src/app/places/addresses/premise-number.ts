import type { NewAddress } from '../../ordering/addresses/new-address.service';

/** Takes a map's house number apart: 12к3с1 is house 12, block 3, structure 1. */
export function readPremiseNumber(premise = ''): Pick<NewAddress, 'house' | 'bld' | 'str'> {
  const [beforeStructure = '', str = ''] = premise.split('с');
  const house = beforeStructure.startsWith('к') ? beforeStructure : (beforeStructure.split('к')[0] ?? '');
  const [, block = ''] = /к([^кс]*)/.exec(premise) ?? [];
  return { house, bld: String(Number(block) || ''), str };
}
