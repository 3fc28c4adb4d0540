import { getVideoSrc } from './video-links';

it.each([
  ['https://www.youtube.com/watch?v=abc&t=42', 'https://www.youtube.com/embed/abc'],
  ['youtu.be/abc?si=1', 'https://www.youtube.com/embed/abc'],
  ['https://vimeo.com/123#t=1', 'https://player.vimeo.com/video/123'],
  ['https://player.vimeo.com/video/123', 'https://player.vimeo.com/video/123'],
  ['https://example.com/watch?v=abc', undefined],
])('%s plays at %s', (link, player) => {
  expect(getVideoSrc({ link })?.src.split('?')[0]).toBe(player);
});

it('tells the player what the settings ask', () => {
  const video = { link: 'https://vimeo.com/1', autoplay: true, playerDisabled: true };
  expect(getVideoSrc(video)?.src).toContain('?enablejsapi=1&autoplay=1&controls=0&loop=0');
});
