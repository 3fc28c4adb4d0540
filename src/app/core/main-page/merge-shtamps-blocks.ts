import type { MainPageBlock, StampsBlock } from '../../backend/types/main-page';

/**
 * Puts all stamp cards of a main page answer into one common block, at the place of the first.
 * A completed card reads as a new one. Changes the answer and returns it.
 */
export function mergeShtampsBlocks<T extends { blocks: MainPageBlock[] }>(answer: T): T {
  const cards = answer.blocks.filter(isStamps).map(restartCompleted);
  const [first] = cards;
  if (first) {
    const place = answer.blocks.findIndex(isStamps);
    answer.blocks[place] = { ...first, isCommon: true, data: cards };
    answer.blocks = answer.blocks.filter((block, index) => !isStamps(block) || index === place);
  }
  return answer;
}

function isStamps(block: MainPageBlock): block is StampsBlock {
  return block.type === 'shtamps';
}

function restartCompleted(card: StampsBlock): StampsBlock {
  const full = card.counter?.max_value ?? 0;
  return {
    ...card,
    counter_value: card.counter_value.map((count) => (count.value === full ? { ...count, value: 0 } : count)),
  };
}
