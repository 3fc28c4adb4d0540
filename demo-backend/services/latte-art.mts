/*
 * Draws a looping lesson as one complete HTML document that is moved by CSS alone, without a
 * script. The cup sways, the stream of milk fades in and out, a bar grows along the bottom edge
 * and the captions take turns. The animations share nothing but their length of nine seconds, and
 * that keeps them in step.
 */
import { dish } from '../pictures/dishes.mts';

const SCENES = ['Взбейте молоко до глянца', 'Вливайте по центру', 'Проведите линию — и сердце готово'];

/** A lesson of a few seconds that plays over and over, for the players inside articles. */
export function latteArt(): string {
  const cup = `<svg viewBox="-150 -150 300 300">${dish('cappuccino')}</svg>`;
  // The captions start at 0, 3 and 6 s. Each is gone by 34% of 9 s, about 3.06 s, as the next one
  // appears, so a fourth scene would overlap the repeat of the first.
  const captions = SCENES.map((text, turn) => `<p style="animation-delay: ${turn * 3}s">${text}</p>`);
  return `<!doctype html>
<html lang="ru">
  <meta charset="utf-8">
  <title>Урок латте-арта</title>
  <style>
    html, body { height: 100%; margin: 0; overflow: hidden; color: #fff; font: 600 4.4vw/1.3 system-ui, sans-serif;
      background: radial-gradient(circle at 50% 40%, #7b4a2d, #2b160b); }
    svg { position: absolute; inset: 6% 0 0; margin: 0 auto; width: auto; height: 78%; animation: turn 9s ease-in-out infinite; }
    i { position: absolute; left: 50%; top: -30%; width: 2.4vw; height: 62%; border-radius: 9vw;
      background: linear-gradient(#fff0, #fff8ee); animation: pour 9s ease-in-out infinite; }
    p { position: absolute; inset: auto 0 6%; margin: 0; text-align: center; opacity: 0; animation: caption 9s infinite; }
    b { position: absolute; left: 0; bottom: 0; height: 1vw; background: #f2a52c; animation: play 9s linear infinite; }
    @keyframes turn { 0%, 100% { transform: rotate(-5deg) scale(0.94); } 60% { transform: rotate(4deg) scale(1.04); } }
    @keyframes pour { 0%, 30%, 66%, 100% { opacity: 0; transform: translate(-6vw, -12%); } 38%, 58% { opacity: 1; transform: none; } }
    @keyframes caption { 0%, 34%, 100% { opacity: 0; } 3%, 30% { opacity: 1; } }
    @keyframes play { from { width: 0; } to { width: 100%; } }
  </style>
  ${cup}<i></i>${captions.join('')}<b></b>
</html>`;
}
