// Extracts the icons that are named in icons.txt from the icon package, and writes them as SVG files.
// Usage: node takeIcons.mjs icons.txt icons.json FOLDER
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

const [table, set, folder] = process.argv.slice(2);
const { icons } = JSON.parse(readFileSync(set, 'utf8'));
const names = readFileSync(table, 'utf8').split('\n')
    .filter(line => !line.startsWith('#') && line.includes('='))
    .map(line => line.split('=')[1].trim().split(' ')[0])
    .filter(name => !existsSync(`${dirname(table)}/strokes/${name}.svg`)); // the game's own icons

mkdirSync(folder, { recursive: true });
for (const file of readdirSync(folder).filter(file => !names.includes(file.replace('.svg', ''))))
    rmSync(`${folder}/${file}`);
for (const name of new Set(names)) {
    if (!icons[name])
        throw new Error(`${table}: the package has no icon "${name}".`);
    const file = `${folder}/${name}.svg`;
    const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 512 512">${icons[name].body.replaceAll('currentColor', '#000')}</svg>`;
    if (!existsSync(file) || readFileSync(file, 'utf8') !== drawing) // an unchanged file does not trigger a new build
        writeFileSync(file, drawing);
}
