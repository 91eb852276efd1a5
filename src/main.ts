import { pictures } from 'virtual:pictures';
import { Box, director, Label, Node } from '#engine';
import { bootBrowser } from './engine/browser/bootBrowser';

await bootBrowser('#game', { pictures });

const window = new Node('Window');
window.setSize(680, 470);
window.setPosition(director.scene!.width / 2, director.scene!.height / 2);
window.addComponent(Box, {
  style: {
    fill: 0xfff6dc,
    radius: 28,
    edge: { color: 0xc98f3d, width: 6 },
    inner: { color: 0xffe9b0, width: 4 },
    shadow: { color: 0x1b120a, alpha: 0.35, y: -10, blur: 14 },
  },
});
const title = new Node('Title');
title.addComponent(Label, { text: 'Sorvane', size: 40, bold: true, color: 0x5a3b1a });
window.addChild(title);
director.scene!.addChild(window);
