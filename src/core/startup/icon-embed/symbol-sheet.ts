const SVG = 'http://www.w3.org/2000/svg';

const drawingElements = new Set([
  'svg',
  'symbol',
  'defs',
  'g',
  'path',
  'rect',
  'circle',
  'ellipse',
  'line',
  'polyline',
  'polygon',
  'clipPath',
  'linearGradient',
  'radialGradient',
  'stop',
]);

const drawingAttributes = new Set([
  ...['id', 'viewBox', 'preserveAspectRatio', 'transform', 'd', 'points'],
  ...['x', 'y', 'x1', 'x2', 'y1', 'y2', 'width', 'height', 'r', 'rx', 'ry', 'cx', 'cy', 'fx', 'fy'],
  ...['fill', 'fill-rule', 'fill-opacity', 'opacity', 'color', 'clip-path', 'clip-rule'],
  ...['stroke', 'stroke-width', 'stroke-linecap', 'stroke-linejoin', 'stroke-miterlimit'],
  ...['stroke-dasharray', 'stroke-dashoffset', 'stroke-opacity'],
  ...['offset', 'stop-color', 'stop-opacity', 'gradientUnits', 'gradientTransform'],
]);

/**
 * The symbols of a downloaded sheet with all that is around them, rebuilt from nothing but drawing
 * elements, so that no script, style or address of another server gets into the page. A sheet that was
 * cut off has none.
 */
export function readSymbols(markup: string): SVGElement[] {
  if (!isWhole(markup)) return [];
  // Read as a part of a page, which is what it becomes: a strict reader refuses a sheet for one odd name.
  const { body } = new DOMParser().parseFromString(markup, 'text/html');
  const root = body.childElementCount === 1 ? body.firstElementChild! : body;
  return copyChildren(root).filter((element) => element.id || element.querySelector('[id]'));
}

/** Whether the drawings have an end, and after it nothing but comments. */
function isWhole(markup: string): boolean {
  // No pattern reads through a comment, for there may be thousands.
  const hasComments = /-->\s*$/.test(markup) && /<\/svg\s*>\s*<!--/.test(markup);
  return hasComments || /<\/svg\s*>\s*$/.test(markup);
}

function copyChildren(parent: Element): SVGElement[] {
  return [...parent.children]
    .filter(({ localName }) => drawingElements.has(localName))
    .map((original) => {
      const copy = document.createElementNS(SVG, original.localName) as SVGElement;
      for (const { name, value } of original.attributes) {
        const isSafe = name === 'id' || isDrawn(value);
        if (isSafe && drawingAttributes.has(name)) copy.setAttribute(name, value);
      }
      copy.append(...copyChildren(original));
      return copy;
    });
}

/**
 * Whether a value is made of numbers, words and colours, after a paint of the same sheet at most. All
 * else could lead to another server.
 */
function isDrawn(value: string): boolean {
  const rest = value.replace(/^\s*url\(\s*("#[^"\\]*"|'#[^'\\]*'|#[^"'()\\\s]*)\s*\)/i, '');
  return /^[\w\s#%.,/()+-]*$/.test(rest) && !/url\(/i.test(rest);
}
