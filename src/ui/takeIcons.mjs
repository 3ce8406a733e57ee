// Writes the icons that icons.txt names as SVG files, ready for the program's resources.
// usage: node takeIcons.mjs icons.txt icons.json FOLDER
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';

const [table, set, folder] = process.argv.slice(2);
const { icons } = JSON.parse(readFileSync(set, 'utf8'));
const names = readFileSync(table, 'utf8').split('\n')
    .filter(line => !line.startsWith('#') && line.includes('='))
    .map(line => line.split('=')[1].trim().split(' ')[0]);

rmSync(folder, { recursive: true, force: true });
mkdirSync(folder, { recursive: true });
for (const name of new Set(names)) {
    if (!icons[name])
        throw new Error(`${table}: the package has no icon "${name}".`);
    writeFileSync(`${folder}/${name}.svg`,
        `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 512 512">${icons[name].body.replaceAll('currentColor', '#000')}</svg>`);
}
